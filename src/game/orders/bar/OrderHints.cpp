#include "game/orders/bar/MergeOrderUI.h"
#include "game/player/lessons/UIGuideProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

// Makes the finger point at what the player can do for the guests.
namespace game {
namespace {

using Hint = MergeFingerGuideType;

bool HasSeenItemInfo() {
  const UIGuideModel& known = ProxyManager::Get<UIGuideProxy>()->Model();
  return known.IsClickOrderInfo || known.IsFinishOrderInfo;
}

}  // namespace

void MergeOrderUI::ShowNextTap() {
  if (!finger_) return;
  finger_->FinishGuide(Hint::FinishOrder);
  if (engine::SceneObject* button = ReadyButton()) finger_->ShowGuide(Hint::FinishOrder, *button);
  if (mergeOrderNull->Object().Active()) finger_->ShowGuide(Hint::GoToTaskFromOrder, mergeOrderNull->HomeButton());
}

void MergeOrderUI::OnIdle(int seconds) {
  constexpr int kIdleSeconds = 10, kLevelForItems = 2;
  constexpr auto kTapItem = "62021";
  if (!finger_ || seconds <= kIdleSeconds || User().MergeLevel() < kLevelForItems || HasSeenItemInfo()) return;
  engine::SceneObject* item = GetOrderTip();
  if (!item) return;
  ScrollIntoView(*item);
  finger_->ShowGuide(Hint::ClickOrder, *item, kTapItem);
}

void MergeOrderUI::TouchScreen() {
  if (IsTouched()) gliding_.Kill();
  if (finger_) finger_->FinishGuide(Hint::ClickOrder);
}

// Returns the button of the first card that can be served. Guests go before side cards.
engine::SceneObject* MergeOrderUI::ReadyButton() const {
  for (const auto& card : cards_) {
    if (card->IsOrderDone()) return &card->DoneButton();
  }
  for (const auto& card : sideCards_) {
    if (engine::SceneObject* button = card->ReadyButton()) return button;
  }
  return nullptr;
}

// Returns the first item that a guest still needs, or the first item of all if nothing is missing.
engine::SceneObject* MergeOrderUI::GetOrderTip() const {
  engine::SceneObject* first = nullptr;
  for (const auto& card : cards_) {
    for (size_t piece = 0; piece < card->Order().needs.size(); ++piece) {
      OrderNeedItem& need = card->Need(piece);
      if (!need.IsDone()) return &need.Object();
      if (!first) first = &need.Object();
    }
  }
  return first;
}

}  // namespace game
