#include <optional>
#include <vector>

#include "engine/base/run/Random.h"
#include "engine/base/values/Contains.h"
#include "engine/store/Settings.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/guides/steps/MergeGuideBase.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Merging.h"
#include "game/merge/board/storage/MergeStorageManager.h"
#include "game/player/profile/UserProxy.h"

// Steps that drag an item from the board onto something else.
namespace game {
namespace {

using Cell = Board::Cell;

// A drag between two cells, or into the storage if `to` is null.
struct Way {
  Cell *from, *to;
};

struct PairLesson {
  std::string_view name;
  std::optional<Way> (*find)(const GuideStep& step, GuideStage& stage);
};

bool HasMerged(const std::string& configId) {
  return engine::Settings::Instance().GetInt("FirstMerge_" + configId) != 0;
}

// ---- two equal items

std::optional<Way> FindTwins(const GuideStep& step, GuideStage& stage) {
  const std::vector<Cell*> twins = stage.board.TheBoard().FindMovableItemsByType(step.type, step.level);
  return twins.size() < 2 ? std::nullopt : std::optional(Way{twins[0], twins[1]});
}

std::optional<Way> FindSparks(const GuideStep& step, GuideStage& stage) {
  const bool isTime = User().MergeLevel() >= DRCommonConfigHelper::EnergyItemGuideLimitLevel();
  return isTime && !HasMerged("I2_01") ? FindTwins(step, stage) : std::nullopt;
}

// Finds the pair that every new board begins with.
std::optional<Way> FindPlacedTwins(const GuideStep& step, GuideStage& stage) {
  Board& board = stage.board.TheBoard();
  Cell *from = board.FindMergeSlot(step.from.at(0), step.from.at(1)),
       *to = board.FindMergeSlot(step.to.at(0), step.to.at(1));
  for (const Cell* cell : {from, to}) {
    const bool isThere = cell && cell->HasUsableItem() && cell->itemStatus->itemType == step.type &&
                         cell->itemStatus->itemLevel == step.level;
    if (!isThere) return std::nullopt;
  }
  return Way{from, to};
}

// ---- a tool and an item

// The order after the one that brings the scissors asks for an item cut in half.
std::optional<Way> FindToCut(const GuideStep& step, GuideStage& stage) {
  Board& board = stage.board.TheBoard();
  const int order = DRCommonConfigHelper::ScissorUnlockNeedOrderId();
  const std::vector<int> shown = BoardHooks::Instance().ShownOrders();
  const bool isTime = BoardHooks::Instance().MaxFinishOrderId() >= order && engine::Contains(shown, order + 1);
  const std::vector<Cell*> scissors = board.FindMovableItemsByType(step.type, step.level),
                           whole = board.FindMovableItemsByConfigId(DRCommonConfigHelper::ScissorUnlockNeedConfigId());
  return !isTime || scissors.empty() || whole.empty() ? std::nullopt
                                                      : std::optional(Way{scissors.front(), whole.front()});
}

// Finds one of the highest items that a magic ball can raise.
std::optional<Way> FindForBall(const GuideStep&, GuideStage& stage) {
  Board& board = stage.board.TheBoard();
  const std::vector<Cell*> balls = board.FindMovableItemsByType(MergeItemType::MagicBall, 1);
  if (balls.empty()) return std::nullopt;
  std::vector<Cell*> best;
  for (Cell& cell : board.Cells()) {
    if (!cell.HasUsableItem() || !Merging::CanMerge(*balls.front()->itemStatus, *cell.itemStatus)) continue;
    const int highest = best.empty() ? 0 : best.front()->itemStatus->itemLevel, level = cell.itemStatus->itemLevel;
    if (level > highest) best.clear();
    if (level >= highest) best.push_back(&cell);
  }
  engine::Random::Instance().Shuffle(best);
  return best.empty() ? std::nullopt : std::optional(Way{balls.front(), best.front()});
}

// ---- into the storage

// Finds the item nearest to the lower left corner.
std::optional<Way> FindItemToStore(const GuideStep&, GuideStage& stage) {
  if (User().MergeLevel() < DRCommonConfigHelper::StorageGuideLimitLevel()) return std::nullopt;
  const MergeStorageManager& storage = MergeStorageManager::Instance();
  Board& board = stage.board.TheBoard();
  const int lowest = board.Height() - 1;
  const auto distance = [=](const Cell& cell) { return cell.x * cell.x + (lowest - cell.y) * (lowest - cell.y); };
  Cell* nearest = nullptr;
  for (Cell& cell : board.Cells()) {
    const bool canBeStored =
        cell.HasUsableItem() && !storage.IsSpecialItem(*cell.itemStatus) && storage.CanPutIntoStorage(*cell.itemStatus);
    if (canBeStored && (!nearest || distance(cell) < distance(*nearest))) nearest = &cell;
  }
  return nearest ? std::optional(Way{nearest, nullptr}) : std::nullopt;
}

constexpr PairLesson kPairLessons[] = {
    {"MergeItemOrBoxGuide", FindPlacedTwins},    {"MergeTwoItems", FindTwins},
    {"MergeTwoItemsForEnergyChest", FindSparks}, {"EnergyCheastGuide_S2", FindSparks},
    {"MergeTwoItemsForScissor", FindToCut},      {"MagicBallMergeGuide", FindForBall},
    {"MergeStorageSlideGuide", FindItemToStore},
};

// Ends as soon as the first item is gone or changed: merged, used or stored.
class PairGuide : public MergeGuideBase {
 public:
  PairGuide(const GuideStep& step, GuideStage& stage, const PairLesson& lesson)
      : MergeGuideBase(step, stage), lesson_(lesson) {}

  bool GuideShouldShow() override {
    way_ = lesson_.find(step_, stage_);
    if (!way_) return false;
    engine::SceneObject& goal = way_->to ? stage_.board.SlotOf(*way_->to) : *stage_.board.Drawer;
    targets_ = {&stage_.board.SlotOf(*way_->from), &goal};
    return true;
  }

  void PrepareGuideTargets() override {
    dragged_ = way_->from->itemStatus;
    goal_ = way_->to ? way_->to->itemStatus : nullptr;
    stage_.board.SetSelectedSlot(nullptr);
    if (way_->to) {
      stage_.board.StartGuideOn({way_->from, way_->to});
    } else {
      stage_.board.StartGuideOn({way_->from}, MergeUI::Storing::Allowed);
      stage_.bar.ShowEmptyHint(false);
    }
  }
  void EndGuide() override { stage_.bar.ShowEmptyHint(true); }

  bool CheckGuideFinished() override {
    Board& board = stage_.board.TheBoard();
    return !board.FindMergeSlot(dragged_) || (goal_ && !board.FindMergeSlot(goal_));
  }

 private:
  const PairLesson& lesson_;
  std::optional<Way> way_;
  ItemRecord dragged_, goal_;
};

}  // namespace

std::unique_ptr<MergeGuideBase> MakePairGuide(const GuideStep& step, GuideStage& stage) {
  for (const PairLesson& lesson : kPairLessons) {
    if (lesson.name == step.step) return std::make_unique<PairGuide>(step, stage, lesson);
  }
  return nullptr;
}

}  // namespace game
