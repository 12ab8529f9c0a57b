#include <algorithm>
#include <optional>
#include <vector>

#include "engine/base/run/Random.h"
#include "engine/store/Settings.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/guides/steps/MergeGuideBase.h"
#include "game/merge/board/BoardNeighbours.h"
#include "game/merge/board/rules/Merging.h"
#include "game/merge/board/storage/MergeStorageManager.h"
#include "game/player/profile/UserProxy.h"

/// Steps that drag one thing from the board onto something else.
namespace game {
namespace {

using Cell = Board::Cell;

/// Without `to` it goes into the drawer.
struct Way {
  Cell *from, *to;
};

struct PairLesson {
  std::string_view name;
  std::optional<Way> (*find)(const GuideStep& step, Board& board);
  /// None: it can always come.
  bool (*isPast)(const GuideStep& step, Board& board) = nullptr;
};

std::optional<Way> FindTwins(const GuideStep& step, Board& board) {
  const std::vector<Cell*> twins = board.FindMovableItemsByType(step.type, step.level);
  return twins.size() < 2 ? std::nullopt : std::optional(Way{twins[0], twins[1]});
}

std::optional<Way> FindSparks(const GuideStep& step, Board& board) {
  const bool isNew = engine::Settings::Instance().GetInt("FirstMerge_I2_01") == 0;
  const bool isTime = User().MergeLevel() >= DRCommonConfigHelper::EnergyItemGuideLimitLevel();
  return isNew && isTime ? FindTwins(step, board) : std::nullopt;
}

/// The pair that every new board begins with.
std::optional<Way> FindPlacedTwins(const GuideStep& step, Board& board) {
  Cell *from = board.FindMergeSlot(step.from.at(0), step.from.at(1)),
       *to = board.FindMergeSlot(step.to.at(0), step.to.at(1));
  for (const Cell* cell : {from, to}) {
    const bool isThere = cell && cell->CanBeHandedIn() && cell->itemStatus->itemType == step.type &&
                         cell->itemStatus->itemLevel == step.level;
    if (!isThere) return std::nullopt;
  }
  return Way{from, to};
}

/// The order after the one that brings scissors asks for half of what there is.
std::optional<Way> FindToCut(const GuideStep& step, Board& board) {
  const int order = DRCommonConfigHelper::ScissorUnlockNeedOrderId();
  const std::vector<int> shown = BoardNeighbours::Instance().ShownOrders();
  const bool isTime = BoardNeighbours::Instance().MaxFinishOrderId() >= order &&
                      std::find(shown.begin(), shown.end(), order + 1) != shown.end();
  if (!isTime) return std::nullopt;
  const std::vector<Cell*> scissors = board.FindMovableItemsByType(step.type, step.level),
                           whole = board.FindMovableItemsByConfigId(DRCommonConfigHelper::ScissorUnlockNeedConfigId());
  return scissors.empty() || whole.empty() ? std::nullopt : std::optional(Way{scissors.front(), whole.front()});
}

/// Onto the best thing that the ball can lift; of several, any.
std::optional<Way> FindForBall(const GuideStep&, Board& board) {
  const std::vector<Cell*> balls = board.FindMovableItemsByType(MergeItemType::MagicBall, 1);
  if (balls.empty()) return std::nullopt;
  std::vector<Cell*> best;
  for (Cell& cell : board.Cells()) {
    const MergeItemStatusModel& item = *cell.itemStatus;
    if (!cell.CanBeHandedIn() || !MergeGameUtility::CanMerge(*balls.front()->itemStatus, item)) continue;
    if (!best.empty() && item.itemLevel < best.front()->itemStatus->itemLevel) continue;
    if (!best.empty() && item.itemLevel > best.front()->itemStatus->itemLevel) best.clear();
    best.push_back(&cell);
  }
  engine::Random::Instance().Shuffle(best);
  return best.empty() ? std::nullopt : std::optional(Way{balls.front(), best.front()});
}

/// The thing that lies nearest to the drawer.
std::optional<Way> FindToStore(const GuideStep&, Board& board) {
  if (User().MergeLevel() < DRCommonConfigHelper::StorageGuideLimitLevel()) return std::nullopt;
  const MergeStorageManager& storage = MergeStorageManager::Instance();
  const int lowest = board.Height() - 1;
  const auto distance = [=](const Cell& cell) { return cell.x * cell.x + (lowest - cell.y) * (lowest - cell.y); };
  Cell* nearest = nullptr;
  for (Cell& cell : board.Cells()) {
    const bool fits =
        cell.CanBeHandedIn() && !storage.IsSpecialItem(*cell.itemStatus) && storage.CanPutIntoStorage(*cell.itemStatus);
    if (fits && (!nearest || distance(cell) < distance(*nearest))) nearest = &cell;
  }
  return nearest ? std::optional(Way{nearest, nullptr}) : std::nullopt;
}

constexpr PairLesson kPairLessons[] = {
    {"MergeItemOrBoxGuide", FindPlacedTwins,
     [](const GuideStep& step, Board& board) { return !FindPlacedTwins(step, board); }},
    {"MergeTwoItems", FindTwins},
    {"MergeTwoItemsForEnergyChest", FindSparks},
    {"EnergyCheastGuide_S2", FindSparks},
    {"MergeTwoItemsForScissor", FindToCut},
    {"MagicBallMergeGuide", FindForBall},
    {"MergeStorageSlideGuide", FindToStore},
};

/// Done as soon as the first thing is no longer what it was: merged, cut with, or put away.
class PairGuide : public MergeGuideBase {
 public:
  PairGuide(const GuideStep& step, GuideStage& stage, const PairLesson& lesson)
      : MergeGuideBase(step, stage), lesson_(lesson) {}

  bool IsPast() const override { return lesson_.isPast && lesson_.isPast(step_, stage_.board.TheBoard()); }

  bool GuideShouldShow() override {
    way_ = lesson_.find(step_, stage_.board.TheBoard());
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
      stage_.board.StartGuideOn({way_->from}, MergeUI::Putting::Allowed);
    }
  }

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
