#include <algorithm>
#include <optional>
#include <vector>

#include "engine/base/run/Random.h"
#include "game/core/LocalText.h"
#include "game/guides/overlay/MergeGameGuideUI.h"
#include "game/guides/steps/MergeGuideBase.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/merge/board/storage/MergeStorageManager.h"
#include "game/player/lessons/GuideFlags.h"
#include "game/player/lessons/UIGuideProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

// Steps that point at one item on the board.
namespace game {
namespace {

using Cell = Board::Cell;

// What ends the step.
enum class Until {
  Chosen,  // the player has selected the item
  Used,    // the player has tapped the item, which is already selected, and so used it
  Gone,    // the item is used up
};

struct ItemLesson {
  std::string_view name;
  Cell* (*find)(const GuideStep& step, GuideStage& stage);
  Until until;
  bool (*isTrue)(const MergeItemStatusModel& item) = nullptr;  // what the text says about the item, if that may change
};

Cell* First(const std::vector<Cell*>& cells) {
  return cells.empty() ? nullptr : cells.front();
}

Cell* FindItem(const GuideStep& step, GuideStage& stage) {
  return stage.board.TheBoard().FindMovableItemByType(step.type, step.level);
}

// Finds the first box of this type, unless the player has already been shown one.
Cell* FindNewBox(const GuideStep& step, GuideStage& stage) {
  return ProxyManager::Get<UIGuideProxy>()->Model().IsFinsihJewelryBox ? nullptr : FindItem(step, stage);
}

// Finds the first bubble that the player ever gets, whatever is in it.
Cell* FindBubble(const GuideStep&, GuideStage& stage) {
  std::vector<Cell>& cells = stage.board.TheBoard().Cells();
  const auto bubble = std::find_if(cells.begin(), cells.end(), [](const Cell& cell) {
    return !cell.blocked && !cell.IsEmpty() && cell.itemStatus->itemBubble;
  });
  return bubble == cells.end() ? nullptr : &*bubble;
}

// Returns the selected box if it is cooling down.
Cell* FindBoxOnCooldown(const GuideStep&, GuideStage& stage) {
  const ItemRecord item = stage.bar.GetCDItem();
  return item && HasUsualCooldown(*item) ? stage.board.TheBoard().FindMergeSlot(item) : nullptr;
}

// Finds a tool of the highest level, which is kept for the task that needs it.
Cell* FindFinishedTool(const GuideStep&, GuideStage& stage) {
  std::vector<Cell>& cells = stage.board.TheBoard().Cells();
  const auto tool = std::find_if(cells.begin(), cells.end(), [](const Cell& cell) {
    return cell.HasUsableItem() && MergeStorageManager::Instance().IsSpecialItem(*cell.itemStatus);
  });
  return tool == cells.end() ? nullptr : &*tool;
}

// Returns the newest box that gives twice as much.
Cell* FindDoubledBox(const GuideStep&, GuideStage& stage) {
  Cell* newest = nullptr;
  for (Cell& cell : stage.board.TheBoard().Cells()) {
    const MergeItem* item = stage.board.ItemOn(cell);
    if (!item || !item->IsDoubled()) continue;
    if (!newest || newest->itemStatus->CreateTime < cell.itemStatus->CreateTime) newest = &cell;
  }
  return newest;
}

// Finds an item that has a price, that no guest needs, and that has no equal to merge with.
Cell* FindToSell(const GuideStep&, GuideStage& stage) {
  constexpr int kFirstLevel = 3;
  Board& board = stage.board.TheBoard();
  if (User().MergeLevel() < kFirstLevel || !std::exchange(stage.boardWasFull, false) || board.IsHadEmptySlot()) {
    return nullptr;
  }
  std::vector<Cell*> candidates;
  for (Cell& cell : board.Cells()) {
    const DRMergeItem* row = cell.HasUsableItem() ? ItemConfig::Get(*cell.itemStatus) : nullptr;
    const bool forSale = row && row->Level > 1 && row->ForSale && row->Price > 0 && !ItemRules::IsBox(*row);
    if (forSale && !stage.board.ItemOn(cell)->IsOrdered()) candidates.push_back(&cell);
  }
  const auto likes = [&](const Cell* cell) {
    return std::count_if(candidates.begin(), candidates.end(), [&](const Cell* other) {
      return other->itemStatus->itemType == cell->itemStatus->itemType &&
             other->itemStatus->itemLevel == cell->itemStatus->itemLevel;
    });
  };
  std::vector<Cell*> single;
  std::copy_if(candidates.begin(), candidates.end(), std::back_inserter(single),
               [&](const Cell* cell) { return likes(cell) == 1; });
  engine::Random::Instance().Shuffle(single);
  return First(single);
}

constexpr ItemLesson kItemLessons[] = {
    {"MergeBoxClickGuide", FindItem, Until::Used},
    {"MergeBoxFirstClickGuide", FindNewBox, Until::Chosen},
    {"MergeBoxFiveClickGuide", FindNewBox, Until::Used},
    {"MergeItemDoubleClickGuide", FindItem, Until::Gone},
    {"EnergyCheastGuide_S3", FindItem, Until::Gone},
    {"BubbleFirstClickGuide", FindBubble, Until::Chosen},
    {"BoxClickCDGuide", FindBoxOnCooldown, Until::Used, Cooldowns::IsItemCoolingDownRuntime},
    {"MergeItemSelectSellGuide", FindToSell, Until::Chosen},
    {"SplitItemFirstSelectGuide", FindItem, Until::Chosen},
    {"ProcessorDragGuide", FindItem, Until::Chosen},
    {"DoubleEnergyGuide_S5", FindDoubledBox, Until::Used},
    {"ToolCollectGuide", FindFinishedTool, Until::Used},
};

class ItemGuide : public MergeGuideBase {
 public:
  ItemGuide(const GuideStep& step, GuideStage& stage, const ItemLesson& lesson)
      : MergeGuideBase(step, stage), lesson_(lesson) {}

  bool GuideShouldShow() override {
    cell_ = lesson_.find(step_, stage_);
    if (!cell_) return false;
    targets_ = {&stage_.board.SlotOf(*cell_)};
    return true;
  }

  void PrepareGuideTargets() override {
    item_ = cell_->itemStatus;
    done_ = false;
    stage_.board.SetSelectedSlot(lesson_.until == Until::Used ? cell_ : nullptr);
    stage_.board.StartGuideOn({cell_});
    hold_.emplace(stage_.board, std::vector{item_});
    stage_.board.Chosen.Add(engine::On<&ItemGuide::OnChosen>(this));
    stage_.board.Used.Add(engine::On<&ItemGuide::OnUsed>(this));
  }

  bool CheckGuideFinished() override {
    const bool isOver = lesson_.isTrue && !lesson_.isTrue(*item_);
    return done_ || isOver || !stage_.board.TheBoard().FindMergeSlot(item_);
  }

  void EndGuide() override {
    stage_.board.Chosen.Remove(engine::On<&ItemGuide::OnChosen>(this));
    stage_.board.Used.Remove(engine::On<&ItemGuide::OnUsed>(this));
    hold_.reset();
  }

 protected:
  // Called when the player taps the selected item. Returns whether this ends the step.
  virtual bool IsEnough() { return lesson_.until == Until::Used; }

 private:
  // Ignores an item that is being dragged, until it lies on the board again.
  void OnChosen(Cell* cell) {
    const bool lies = cell && cell == stage_.board.SelectedSlot();
    if (lies && cell->itemStatus == item_ && lesson_.until == Until::Chosen) done_ = true;
  }
  void OnUsed(const ItemRecord& item) {
    if (item == item_ && IsEnough()) done_ = true;
  }

  const ItemLesson& lesson_;
  Cell* cell_ = nullptr;
  ItemRecord item_;
  std::optional<BubbleHold> hold_;
  bool done_ = false;
};

// The energy chest, refilled for this lesson. The player taps it once, or twice if that gives a pair to merge.
class EnergyChestGuide : public ItemGuide {
 public:
  static constexpr ItemLesson kLesson{"EnergyCheastGuide_S1", FindItem, Until::Used};
  EnergyChestGuide(const GuideStep& step, GuideStage& stage) : ItemGuide(step, stage, kLesson) {}

  void PrepareGuideTargets() override {
    constexpr auto kFilled = "EnergyCheastGuide_Filled";  // refill only once, even if the lesson is shown again
    taps_ = 0;
    if (!GuideFlags::IsFinished(kFilled)) FindItem(step_, stage_)->itemStatus->boxLifeDamage = 0;
    GuideFlags::SetFinished(kFilled);
    ItemGuide::PrepareGuideTargets();
  }

 protected:
  bool IsEnough() override {
    constexpr auto kOnceMore = "70236";
    if (++taps_ > 1 || stage_.board.TheBoard().FindMovableItemsByConfigId("I2_01").empty()) return true;
    MergeGameGuideUI::UpdateGuideMessage(LocalText(kOnceMore));
    return false;
  }

 private:
  int taps_ = 0;
};

}  // namespace

std::unique_ptr<MergeGuideBase> MakeItemGuide(const GuideStep& step, GuideStage& stage) {
  if (step.step == EnergyChestGuide::kLesson.name) return std::make_unique<EnergyChestGuide>(step, stage);
  for (const ItemLesson& lesson : kItemLessons) {
    if (lesson.name == step.step) return std::make_unique<ItemGuide>(step, stage, lesson);
  }
  return nullptr;
}

}  // namespace game
