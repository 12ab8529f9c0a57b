#include "game/orders/bar/MergeOrderUI.h"
#include "game/player/lessons/UIGuideProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

// Makes the finger point at orders when the player has been idle for a while.
namespace game {
namespace {

using Hint = MergeFingerGuideType;

bool HasSeenItemInfo() {
  const UIGuideModel& known = ProxyManager::Get<UIGuideProxy>()->Model();
  return known.IsClickOrderInfo || known.IsFinishOrderInfo;
}

}  // namespace

void MergeOrderUI::OnIdle(int seconds) {
  constexpr int kIdleSeconds = 4, kLongIdleSeconds = 10, kLevelForItems = 2;
  constexpr auto kTapItem = "62021";
  if (!finger_ || seconds <= kIdleSeconds) return;
  if (engine::SceneObject* button = ReadyButton()) return PointAt(Hint::FinishOrder, *button);
  if (mergeOrderNull->Object().Active()) return PointAt(Hint::GoToTaskFromOrder, mergeOrderNull->HomeButton());
  if (seconds <= kLongIdleSeconds || User().MergeLevel() < kLevelForItems || HasSeenItemInfo()) return;
  if (engine::SceneObject* item = GetOrderTip()) PointAt(Hint::ClickOrder, *item, kTapItem);
}

void MergeOrderUI::PointAt(Hint hint, engine::SceneObject& part, const std::string& text) {
  ScrollIntoView(part);
  finger_->ShowGuide(hint, part, text);
}

void MergeOrderUI::OnTouched() {
  if (IsTouched()) gliding_.Kill();
  if (!finger_) return;
  for (const Hint hint : {Hint::FinishOrder, Hint::GoToTaskFromOrder, Hint::ClickOrder}) finger_->FinishGuide(hint);
}

// Returns the button of the first card that can be served. Guests go before side cards.
engine::SceneObject* MergeOrderUI::ReadyButton() const {
  for (const auto& card : cards_) {
    if (card && !card->IsBusy() && card->IsOrderDone()) return &card->DoneButton();
  }
  for (const auto& card : sideCards_) {
    if (engine::SceneObject* button = card->ReadyButton()) return button;
  }
  return nullptr;
}

// Returns the first item that a guest still needs.
engine::SceneObject* MergeOrderUI::GetOrderTip() const {
  for (const auto& card : cards_) {
    if (!card || card->IsBusy()) continue;
    const std::vector<std::string>& needs = card->Order().needs;
    for (size_t piece = 0; piece < needs.size(); ++piece) {
      if (!card->Need(piece).IsDone()) return &card->Need(piece).Object();
    }
  }
  return nullptr;
}

}  // namespace game
