/*
 * Runs a dialog in which a selector piece becomes one of the items it offers. BeforeScaleAnimation
 * takes the piece and fills offer_, which the widgets, the choice and the reports then read. A
 * refresh starts in OnClickClaim, which settles the price, replaces offer_ through ClearData and
 * shows it through ShowNewOffer. Choose hands the picked item to the board and closes the dialog.
 * While the lesson from SelectorLesson is on, offer_ comes from there and can differ from the list
 * kept in the piece.
 */
#include "game/merge/tools/PieceSelectorDialog.h"

#include <algorithm>
#include <memory>

#include "engine/anim/Tweens.h"
#include "engine/base/run/Log.h"
#include "engine/scene/World.h"
#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/analytics/events/SourceInfo.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/data/SoundExtension.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/handlers/SelectItemHandler.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/boxes/TreasurePool.h"
#include "game/merge/screens/MergeUI.h"
#include "game/merge/tools/SelectorLesson.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/shop/PurchaseProxy.h"
#include "game/ui/UIExtension.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {

void PieceSelectorDialog::Open(const ItemRecord& selector) {
  UIExtension::OpenUIForm<PieceSelectorDialog>(selector, true);
}

engine::Value PieceSelectorDialog::Sample() {
  const ItemRecord selector = MakeItem(MergeItemType::SelectBox, 1, MergeItemSource::Other, TDGetSourceKey::Other);
  selector->selectItems = {"A2_06", "B2_05", "Y2_04"};
  return selector;
}

void PieceSelectorDialog::BeforeScaleAnimation(const engine::Value& userData) {
  selector_ = userData.Object<MergeItemStatusModel>();
  if (!selector_) {
    engine::Log::Error("PieceSelectorDialog onOpen method has Wrong Parameter Passed");
    return Close();
  }
  const bool isLesson = SelectorLesson::CheckIfNeedShowRefreshGuide();
  offer_ = isLesson ? SelectorLesson::ReplaceMergeItemsInGuide() : selector_->selectItems;
  refreshTime_ = isLesson ? 0 : selector_->selectRefreshTime;
  SetPieceSelectorDialogItem();
  for (const auto& item : PieceSelectorDialogItems) IgnoreMoreTaps(item->Object());
  IgnoreMoreTaps(*ClaimBtn);
  SetOpenAnimationCall([] { BoardHooks::Instance().GuideMayContinue(); });
}

void PieceSelectorDialog::SetPieceSelectorDialogItem() {
  // Widgets beyond the end of offer_, or whose id has no row in the item table, are hidden. Choose
  // relies on this when it dereferences the row of the picked item.
  for (size_t i = 0; i < PieceSelectorDialogItems.size(); ++i) {
    PieceSelectorDialogItem& item = *PieceSelectorDialogItems[i];
    const bool hasItem = i < offer_.size() && ItemConfig::GetMergeItem(offer_[i]);
    item.Object().SetActive(hasItem);
    if (!hasItem) continue;
    item.iconImage->SetSprite(GetItemUISprite(offer_[i]));
    TLog::ChessSelectorShow(offer_[i]);
    TLog::ThinkingChessSelectorShow(offer_[i]);
  }
  const int price = GetCost();
  Price->Icon->SetActive(price > 0);
  Price->Text->SetText(engine::ToText(price));
}

// The price is 0 until the free refresh has been used, and also when the table has no prices.
// After that the selector's own count picks the price, and the last one holds for all further
// refreshes: with three prices, counts 0, 1 and 2 pick the first, second and third, and count 7
// still picks the third. The check for an empty list also keeps size() - 1 from wrapping around.
int PieceSelectorDialog::GetCost() const {
  const std::vector<int> prices = Boxes::GetDiamondRefresh();
  if (!Shop().Model().IsUsePieceSelectorBox || prices.empty()) return 0;
  return prices[std::clamp<size_t>(selector_->selectRefreshTime, 0, prices.size() - 1)];
}

// ---- refreshing the offer

void PieceSelectorDialog::OnClickClaim() {
  const int price = GetCost();
  const bool isPaid = User().UseDiamond(price, {.exParam = "PieceSelectorDialog",
                                                .scene = DiamondTransferScene::PieceSelector,
                                                .OpenFrom = TLog::StoreShowSourceFrom::NoDiamond});
  if (isPaid) {
    IgnoreSecondTap(*ClaimBtn);
    // A free refresh sets the flag but leaves the count alone, so the first paid one still starts
    // at the first price.
    if (price > 0) {
      ++selector_->selectRefreshTime;
    } else {
      Shop().Model().IsUsePieceSelectorBox = true;
      Shop().Save();
    }
    // During the lesson, ClearData has to run before CountRefresh: the count ends the lesson, and
    // ClearData would then refresh the selector itself instead of putting in the needed item.
    ClearData();
    SelectorLesson::CountRefresh();
    ShowNewOffer();
  }
  Report("refresh", "none");
}

// The lesson only changes what the dialog shows; the selector keeps its own offer.
void PieceSelectorDialog::ClearData() {
  if (SelectorLesson::CheckIfNeedShowRefreshGuide()) {
    const std::string needed = SelectorLesson::PickNeededItem();
    // Only the first place changes; if no item is needed, the lesson's offer stays as it was.
    if (!needed.empty() && !offer_.empty()) offer_.front() = needed;
    return;
  }
  RefreshOffer(MainBoard::Instance(), *selector_);
  offer_ = selector_->selectItems;
  if (offer_.size() < PieceSelectorDialogItems.size()) {
    engine::Log::Info("PieceSelectorDialog.ClearData() list=" + AsText(offer_));
  }
}

void PieceSelectorDialog::ShowNewOffer() {
  constexpr int kRefreshSound = 2061;
  constexpr float kSmall = 0.4f, kSeconds = 0.25f, kDelayEach = 0.06f;
  SetPieceSelectorDialogItem();
  float delay = 0;
  for (const auto& item : PieceSelectorDialogItems) {
    engine::SceneObject& icon = item->iconImage->Object();
    // Stops a tween that may still run on the icon, as it would work against the scale set next.
    // The icons then pop up one after the other, the first three after 0, 0.06 and 0.12 seconds.
    engine::Tweens::Kill(icon);
    icon.Place().SetScale(kSmall);
    engine::Tween(icon).Scale(1, kSeconds).Ease(engine::Ease::OutBack).Delay(delay);
    delay += kDelayEach;
  }
  SoundExtension::PlaySound(kRefreshSound);
  BoardHooks::Instance().GuideMayContinue();
}

// ---- the choice

void PieceSelectorDialog::Choose(int number) {
  // TryClaim is asked last, so a number outside the offer never gets that far.
  if (number < 0 || number >= std::ssize(offer_) || !TryClaim()) return;
  MainBoard& board = MainBoard::Instance();
  // The cell and its view are looked up before ChooseItem, which may change what lies there.
  // Without a screen or a cell the choice still counts, and only the screen's answer is skipped.
  const Board::Cell* cell = board.FindMergeSlot(selector_);
  MergeUI* screen = engine::World::Instance().FindByClass<MergeUI>();
  MergeItem* view = screen && cell ? screen->GetMergeItemInSlot(*cell) : nullptr;
  const TapResult result = ChooseItem(board, selector_, *ItemConfig::GetMergeItem(offer_[number]));
  if (view) screen->Answer(*view, result);
  Close();
  Report("choose", offer_[number]);
}

void PieceSelectorDialog::Report(const char* action, const std::string& result) const {
  // refreshTime_ keeps its value from the opening, while offer_ is the current one, so a refresh
  // made in this dialog shows only in the items.
  TLog::ChooseItemFeature(selector_->Guid, engine::ToText(refreshTime_), AsText(offer_), result, action);
}

}  // namespace game
