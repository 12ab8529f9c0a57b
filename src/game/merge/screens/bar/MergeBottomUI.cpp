#include "game/merge/screens/bar/MergeBottomUI.h"

#include <memory>
#include <utility>
#include <vector>

#include "engine/anim/Tweens.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/BoardEvents.h"
#include "game/core/services/EventManager.h"
#include "game/core/testing/TestConfig.h"
#include "game/data/SoundExtension.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/TaskTerms.h"
#include "game/merge/board/bar/MergeBottomUIAction.h"
#include "game/merge/board/bar/SpeedUp.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/bubbles/BubbleItem.h"
#include "game/merge/bubbles/BubbleRemindDialog.h"
#include "game/merge/collection/CollectionManager.h"
#include "game/merge/screens/BoardSounds.h"
#include "game/ui/ClickSound.h"

namespace game {
namespace {

constexpr auto kClick = "ButtonClick";
constexpr EventId kWealthEvents[] = {EventId::CoinsChanged, EventId::BoardChanged};

const char* PlacementFor(const MergeItemStatusModel& item) {
  if (item.itemBubble) return AdsTuKey::kBreakBubble;
  return item.itemMoveable ? AdsTuKey::kRemoveCd : AdsTuKey::kUnlockGreyItem;
}

bool IsProcessor(const MergeItemStatusModel& item) {
  return item.itemType == MergeItemType::Packer && item.itemMoveable && !item.itemBubble;
}

bool IsBoxAtRest(const MergeItemStatusModel& item) {
  return item.itemMoveable && !item.itemBubble && Cooldowns::IsItemCoolingDownRuntime(item);
}

// Speeds the item up in the given way. A box that wakes from its cooldown is heard; bubbles and grey items have sounds
// of their own.
template <class Way>
void SpeedUp(const MergeItemStatusModel& item, const Way& way) {
  const bool wasAtRest = IsBoxAtRest(item);
  way();
  if (wasAtRest && !IsBoxAtRest(item)) SoundExtension::PlaySound(BoardSounds::Skip);
}

}  // namespace

void MergeBottomUI::SetBoard(MergeUI& board) {
  board_ = &board;
  PackerPanel->SetBoard(board);
  StorageButton->SetBoard(board);
  board.Chosen.Add(engine::On<&MergeBottomUI::DisplayMergeItemInfo>(this));
  board.TakeDropped = [this](Board::Cell& cell, engine::Vec2 pixel) {
    return StorageButton->TryPutIntoStorage(cell, pixel);
  };
  board.HeldAt.Add(engine::On<&MergeStorageButton::OnHeldAt>(StorageButton.Get()));
}

void MergeBottomUI::OnCreated() {
  AddClickSounds(Object());
  UpdateMergeItemInfo();
}

void MergeBottomUI::OnEnabled() {
  for (EventId id : kWealthEvents) {
    EventManager::Instance().AddEventListener(id, engine::On<&MergeBottomUI::CheckTaskGuide>(this));
  }
}

void MergeBottomUI::OnDisabled() {
  for (EventId id : kWealthEvents) {
    EventManager::Instance().RemoveEventListener(id, engine::On<&MergeBottomUI::CheckTaskGuide>(this));
  }
}

void MergeBottomUI::CheckTaskGuide(engine::Args&) {
  isTaskFinished_ = TaskTerms::CanPayTask();
  if (isTaskFinished_) BoardHooks::Instance().GuideMayContinue();
}

void MergeBottomUI::DisplayMergeItemInfo(Board::Cell* cell) {
  if (cell && cell != cell_) MessagePanel->OnSelected();
  if (cell) sold_.reset();
  cell_ = cell;
  UpdateMergeItemInfo();
}

void MergeBottomUI::UpdateMergeItemInfo() {
  UpdateDebugDeleteBtn();
  const bool isProcessor = cell_ && IsProcessor(*cell_->itemStatus);
  PackerPanel->Object().SetActive(isProcessor);
  MessagePanel->Object().SetActive((cell_ || sold_) && !isProcessor);
  EmptyMessagePanel->SetActive(!cell_ && !sold_);
  if (isProcessor) return PackerPanel->UpdateState(*cell_);
  if (cell_) MessagePanel->Show(cell_->itemStatus);
  if (sold_) MessagePanel->ShowSold(sold_->item);
}

// ---- what the buttons do

void MergeBottomUI::SellItem() {
  constexpr float kNewsDelay = 0.2f;
  if (!cell_) return;
  std::optional<SoldItem> sold = game::SellItem(board_->TheBoard(), *cell_);
  if (!sold) return;
  if (sold->price > 0) {
    board_->ShowNews(*sold->cell, "+" + engine::ToText(sold->price), kNewsDelay);
    sale_ = board_->GetMergeItemInSlot(*sold->cell);
    board_->SendToCoins(*sold->cell, sold->price);
  }
  board_->SetSelectedSlot(nullptr);
  board_->Refresh();
  sold_ = std::move(sold);
  UpdateMergeItemInfo();
}

void MergeBottomUI::RevertSell() {
  if (!sold_) return;
  if (sale_) engine::Tweens::CompleteAll(sale_->Object());  // or the coins would seem to be paid back before they came
  if (!game::RevertSell(board_->TheBoard(), sold_)) return board_->ShowBoardIsFull();
  board_->HideMessages();
  board_->Refresh(RevertButton.Get());
  UpdateMergeItemInfo();
}

void MergeBottomUI::StopItemCDByDiamond() {
  board_->PlayEffect(*DiamondButton, kClick);
  const ItemRecord item = cell_ ? cell_->itemStatus : nullptr;
  if (item) SpeedUp(*item, [&] { SpeedUpForDiamonds(board_->TheBoard(), item); });
}

void MergeBottomUI::StopItemCDByAd() {
  board_->PlayEffect(*AdButton, kClick);
  if (!cell_) return;
  constexpr int kLongestAd = 180;
  const ItemRecord item = cell_->itemStatus;
  // Lives as long as the request, so the bubble's time runs on whatever happens to the ad.
  const auto hold = std::make_shared<CooldownHold>(*this, std::vector{item}, kLongestAd);
  const auto resume = [hold] { hold->End(); };
  const auto speedUp = [item, resume, &board = board_->TheBoard()] {
    resume();
    SpeedUp(*item, [&] { SpeedUpForAd(board, item); });
  };
  const std::string placement = PlacementFor(*item);
  JLAdManager::Instance().ShowRewardedAD({.placement = placement,
                                          .rewarded = speedUp,
                                          .rewardedWithoutAd = speedUp,
                                          .backupAdFollows = placement == AdsTuKey::kUnlockGreyItem,
                                          .failed = [resume](int) { resume(); },
                                          .closed = resume,
                                          .refused = resume});
}

void MergeBottomUI::OnClickStamp() {
  if (!cell_ || !cell_->itemStatus->itemBubble) return;
  board_->PlayEffect(*StampButton, kClick);
  BubbleRemindDialog::Ask(cell_->itemStatus, [item = cell_->itemStatus, &board = board_->TheBoard()] {
    for (Board::Cell& cell : board.Cells()) {
      if (cell.itemStatus == item && item->itemBubble) {
        return Bubbles::CreateEnergyOrCoinAfterBubbleCD(board, cell, Cooldowns::CDEnd::Stamp);
      }
    }
  });
}

ItemRecord MergeBottomUI::GetCDItem() const {
  const bool isWaiting =
      cell_ && (cell_->itemStatus->itemBubble || Cooldowns::IsItemCoolingDownRuntime(*cell_->itemStatus));
  return isWaiting ? cell_->itemStatus : nullptr;
}

void MergeBottomUI::StartCDGuide() {
  const ItemRecord item = GetCDItem();
  if (!item) return;
  guideHold_.emplace(*this, std::vector{item}, CooldownHold::kNoLimit, CooldownHold::BubblesAndBoxes);
  MessagePanel->SetFree(true);
  UpdateMergeItemInfo();
}

void MergeBottomUI::EndCDGuide() {
  guideHold_.reset();
  MessagePanel->SetFree(false);
  UpdateMergeItemInfo();
}

void MergeBottomUI::StopItemCDFree() {
  const ItemRecord item = GetCDItem();
  board_->PlayEffect(*FreeButton, kClick);
  EndCDGuide();
  if (item) SpeedUp(*item, [&] { SpeedUpForFree(board_->TheBoard(), item); });
  Freed();
}

void MergeBottomUI::ClickOpenButton() {
  board_->TriggerItemClick();
}

void MergeBottomUI::ClickInfoButton() {
  if (!cell_) return;
  CollectionManager::Instance().OpenCollectionInfoDialog(*cell_->itemStatus, ItemInfoSource::BottomUi);
  TLog::InfoClick(ItemConfig::GetMergeItemStringId(*cell_->itemStatus), MergeBottomUIAction::Info);
}

void MergeBottomUI::UpdateDebugDeleteBtn() {
  DebugDeleteBtn->SetActive(TestConfig::IsShowOrderDebugInfo.Get());
}

void MergeBottomUI::DebugDeleteMergeItem() {
  if (!cell_) return;
  Board::Cell& cell = *cell_;
  board_->SetSelectedSlot(nullptr);
  board_->TheBoard().Remove(cell);
}

}  // namespace game
