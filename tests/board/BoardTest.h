/*
 * Prepares a small merge board from rows built in memory, so that tests don't depend on the game's
 * real tables. The constructor fills the row lists, a test adjusts them, and Begin loads them and
 * starts the saved board with a fixed seed and a stepped clock. After that, tests put records
 * straight into the saved cells and act through the main board.
 */
#pragma once

#include <string>
#include <vector>

#include "board/NewItem.h"
#include "core/GameTest.h"
#include "engine/base/run/Random.h"
#include "game/data/rows/BoardRows.h"
#include "game/data/rows/StartRows.h"
#include "game/data/rows/StoryRows.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "player/Belongings.h"

namespace game {

/// An empty board for a player with 100 energy at merge level 6, from which boxes cool down. There are A1 boxes
/// (type 1), which give A2 (100) and rarely A3 (101), and whatever a test adds before it calls Begin.
class BoardTest : public GameTest {
 protected:
  static constexpr int kBox = 1, kCommon = 100, kRare = 101;

  BoardTest() {
    AddChain("A1", kBox, 3, {.BigType = "1"});
    AddChain("A2", kCommon, 6, {.BigType = "2", .Price = 12, .ForSale = true});
    AddChain("A3", kRare, 4, {.BigType = "3", .Rare = true});
    for (const char* id : {"A1_01", "A1_02", "A1_03"}) AddBox({.ConfigId = id, .CreatedItems = "A2_01,A3_01"});
  }

  /// Adds rows for all levels of a chain.
  void AddChain(const std::string& series, int type, int levels, DRMergeItem like) {
    // `like` is a copy that serves as the template for all levels; only its ids, type and level
    // are overwritten.
    for (int level = 1; level <= levels; ++level) {
      // Ids run on across chains: after the three A1 rows, A2_01 gets 4.
      like.Id = static_cast<int>(items_.size()) + 1;
      like.ConfigId = series + "_0" + engine::ToText(level);
      like.ItemType = type;
      like.Level = level;
      items_.push_back(like);
    }
  }
  void AddBox(DRMergeBox box) {
    box.Id = static_cast<int>(boxes_.size()) + 1;
    // Nine to one fits the two items of the A1 boxes.
    if (box.CreatedItemsWeight.empty()) box.CreatedItemsWeight = {9, 1};
    boxes_.push_back(std::move(box));
  }
  DRMergeBox& Box(const std::string& configId) {
    // The id must exist, since the result is dereferenced unchecked. A later AddBox may move the
    // rows, so don't keep the reference across one.
    return *std::find_if(boxes_.begin(), boxes_.end(), [&](const DRMergeBox& box) { return box.ConfigId == configId; });
  }

  void Begin() {
    constexpr int kLevel = 6;
    engine::Clock::Instance().AdvanceOnlyInSteps();
    // Makes the random draws the same in each run.
    engine::Random::Instance().Seed(1);
    LoadTable(items_);
    LoadTable(boxes_);
    LoadTable(processors_);
    LoadTable(config_);
    LoadTable<DRMergeLevel>({{.Id = kLevel, .MaxEnergy = 100}});
    PutContent({{"MergeGame/Config/MergeInitConfig.json", newBoard_}});
    // The proxy is registered only after the rows and the new board's content are in place and
    // these steps have passed.
    Step(3);
    ProxyManager::Instance().Register<MergeProxy>();
    ProxyManager::Instance().InitProxy();
    User().Model().MergeLevel = kLevel;
  }

  static MainBoard& TheBoard() { return MainBoard::Instance(); }
  static MergeProxy& Saved() { return *ProxyManager::Get<MergeProxy>(); }
  static Board::Cell& At(int x, int y) { return Saved().GetMergeItemAt(x, y); }

  static ItemRecord NewGrey(const std::string& configId) {
    ItemRecord item = New(configId);
    item->itemMoveable = false;
    return item;
  }
  static Board::Cell& Put(int x, int y, const ItemRecord& item) {
    // Overwrites whatever the cell held and bypasses the board's own placing.
    At(x, y).itemStatus = item;
    return At(x, y);
  }
  static Board::Cell& Put(int x, int y, const std::string& configId) { return Put(x, y, New(configId)); }
  /// Returns "" for an empty cell.
  static std::string IdAt(const Board::Cell& cell) { return ItemConfig::GetMergeItemStringId(*cell.itemStatus); }

  std::vector<DRMergeProcessor> processors_;
  // Open to derived tests, which can add rows before Begin loads them.
  std::vector<DRCommonConfig> config_{
      {.Id = 1, .Data = "10,20"}, {.Id = 3, .Data = "6"}, {.Id = 76, .Data = "100045,A2_07"}};
  std::string newBoard_ = R"({"items":[{"x":0,"y":0}]})";

 private:
  std::vector<DRMergeItem> items_;
  std::vector<DRMergeBox> boxes_;
};

}  // namespace game
