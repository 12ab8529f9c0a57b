#include "game/guides/steps/ItemGuide.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/base/run/Random.h"
#include "game/core/LocalText.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/guides/overlay/MergeGameGuideUI.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/merge/board/rules/bubbles/BubbleUnlock.h"
#include "game/merge/board/storage/MergeStorageManager.h"
#include "game/player/lessons/GuideFlags.h"
#include "game/player/lessons/UIGuideProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

// Steps that point at one item on the board.
namespace game {
namespace {

using Cell = Board::Cell;

using Until = ItemLesson::Until;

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

// Returns the item if it lies in its place.
Cell* FindPlacedItem(const GuideStep& step, GuideStage& stage) {
  Cell* cell = stage.board.TheBoard().FindMergeSlot(step.from.at(0), step.from.at(1));
  const bool isThere = cell && cell->HasUsableItem() && cell->itemStatus->itemType == step.type &&
                       cell->itemStatus->itemLevel == step.level;
  return isThere ? cell : nullptr;
}

// Finds the first bubble, whatever is in it, once there is one with the item that the order for bubbles brings.
Cell* FindBubble(const GuideStep&, GuideStage& stage) {
  std::vector<Cell*> bubbles;
  for (Cell& cell : stage.board.TheBoard().Cells()) {
    if (!cell.blocked && !cell.IsEmpty() && cell.itemStatus->itemBubble) bubbles.push_back(&cell);
  }
  const bool isTime =
      Bubbles::CanCheckBubble() && std::any_of(bubbles.begin(), bubbles.end(), [](const Cell* cell) {
        return ItemConfig::GetMergeItemStringId(*cell->itemStatus) == DRCommonConfigHelper::BubbleUnlockNeedConfigId();
      });
  return isTime ? First(bubbles) : nullptr;
}

// Returns the selected box if it is cooling down.
Cell* FindBoxOnCooldown(const GuideStep&, GuideStage& stage) {
  const ItemRecord item = stage.bar.GetCDItem();
  return item && HasUsualCooldown(*item) ? stage.board.TheBoard().FindMergeSlot(item) : nullptr;
}

// Finds a finished mirror, until the first one is in the storage.
Cell* FindMirror(const GuideStep&, GuideStage& stage) {
  constexpr int kMirror = MergeItemType::Mirror;
  if (MergeStorageManager::Instance().GetSpecialStorageCount("K2_05") > 0) return nullptr;
  return First(stage.board.TheBoard().FindMovableItemsByType(kMirror, ItemConfig::GetMaxLevel(kMirror)));
}

// Returns the newest box that gives twice as much.
Cell* FindDoubledBox(const GuideStep&, GuideStage& stage) {
  Cell* newest = nullptr;
  for (Cell& cell : stage.board.TheBoard().Cells()) {
    const MergeItem* item = stage.board.GetMergeItemInSlot(cell);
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
    const DRMergeItem* row = cell.HasUsableItem() ? ItemConfig::GetMergeItem(*cell.itemStatus) : nullptr;
    const bool forSale = row && row->Level > 1 && row->ForSale && row->Price > 0 && !ItemRules::IsBox(*row);
    if (forSale && !stage.board.GetMergeItemInSlot(cell)->IsOrdered()) candidates.push_back(&cell);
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
    {"MergeBoxClickGuide", FindPlacedItem, Until::Used},
    {"MergeBoxFirstClickGuide", FindNewBox, Until::Chosen},
    {"MergeBoxFiveClickGuide", FindNewBox, Until::Used},
    {"MergeItemDoubleClickGuide", FindItem, Until::Gone},
    {"EnergyCheastGuide_S3", FindItem, Until::Gone},
    {"BubbleFirstClickGuide", FindBubble, Until::Chosen},
    {"MergeItemSelectSellGuide", FindToSell, Until::Chosen},
    {"SplitItemFirstSelectGuide", FindItem, Until::Chosen},
    {.name = "DoubleEnergyGuide_S5",
     .find = FindDoubledBox,
     .until = Until::Used,
     .isChosenFirst = true,
     .isDoneWithoutItem = true},
    {.name = "ProcessorDragGuide", .find = FindItem, .endsWithAnyTouch = true},
    {.name = "ToolCollectGuide", .find = FindMirror, .until = Until::Gone, .clickOffset = {0, -15}},
};

// The energy chest, refilled for this lesson. The player taps it once, or twice if that gives a pair to merge.
class EnergyChestGuide : public ItemGuide {
 public:
  static constexpr ItemLesson kLesson{"EnergyCheastGuide_S1", FindItem, Until::Used};
  EnergyChestGuide(const GuideStep& step, GuideStage& stage) : ItemGuide(step, stage, kLesson) {}

  void PrepareGuideTargets() override {
    taps_ = 0;
    ItemGuide::PrepareGuideTargets();
    Item()->boxLifeDamage = 0;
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

// The selected box while it cools down. The bar below already offers to end that for free.
class CoolingBoxGuide : public ItemGuide {
 public:
  static constexpr ItemLesson kLesson{"BoxClickCDGuide", FindBoxOnCooldown, Until::Used,
                                      Cooldowns::IsItemCoolingDownRuntime};
  CoolingBoxGuide(const GuideStep& step, GuideStage& stage) : ItemGuide(step, stage, kLesson) {}

  void PrepareGuideTargets() override {
    stage_.bar.StartCDGuide();
    ItemGuide::PrepareGuideTargets();
  }
  void EndGuide() override {
    ItemGuide::EndGuide();
    stage_.bar.EndCDGuide();
  }
};

}  // namespace

bool ItemGuide::GuideShouldShow() {
  cell_ = FindCell();
  if (!cell_ && lesson_.isDoneWithoutItem) GuideFlags::SetGuideIsFinished(GuideKey());
  if (!cell_) return false;
  targets_ = {&Screen().SlotOf(*cell_)};
  return true;
}

void ItemGuide::PrepareGuideTargets() {
  screen_ = &Screen();
  item_ = cell_->itemStatus;
  done_ = false;
  // Otherwise the tap that should select the item would use it
  if (lesson_.until == Until::Chosen) screen_->SetSelectedSlot(nullptr);
  if (lesson_.isChosenFirst) screen_->SetSelectedSlot(cell_);
  screen_->StartGuideOn({cell_});
  hold_.emplace(*screen_, std::vector{item_});
  screen_->Chosen.Add(engine::On<&ItemGuide::OnChosen>(this));
  screen_->Used.Add(engine::On<&ItemGuide::OnUsed>(this));
}

bool ItemGuide::CheckGuideFinished() {
  const bool isOver = lesson_.isTrue && !lesson_.isTrue(*item_);
  return done_ || isOver || (screen_ && !screen_->TheBoard().FindMergeSlot(item_));
}

void ItemGuide::EndGuide() {
  hold_.reset();
  if (!screen_) return;
  screen_->Chosen.Remove(engine::On<&ItemGuide::OnChosen>(this));
  screen_->Used.Remove(engine::On<&ItemGuide::OnUsed>(this));
  screen_->EndGuide();
}

// Ignores an item that is being dragged, until it lies on the board again.
void ItemGuide::OnChosen(Cell* cell) {
  const bool lies = cell && cell == screen_->SelectedSlot();
  if (lies && cell->itemStatus == item_ && lesson_.until == Until::Chosen) done_ = true;
}

void ItemGuide::OnUsed(const ItemRecord& item) {
  if (item == item_ && IsEnough()) done_ = true;
}

std::unique_ptr<MergeGuideBase> MakeItemGuide(const GuideStep& step, GuideStage& stage) {
  if (step.step == EnergyChestGuide::kLesson.name) return std::make_unique<EnergyChestGuide>(step, stage);
  if (step.step == CoolingBoxGuide::kLesson.name) return std::make_unique<CoolingBoxGuide>(step, stage);
  for (const ItemLesson& lesson : kItemLessons) {
    if (lesson.name == step.step) return std::make_unique<ItemGuide>(step, stage, lesson);
  }
  return nullptr;
}

}  // namespace game
