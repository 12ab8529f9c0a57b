#include "game/merge/screens/IdleHint.h"

#include <utility>

#include "engine/anim/Tweens.h"
#include "game/player/profile/UserProxy.h"

namespace game {

void IdleHint::OnEnabled() {
  EventManager::Instance().AddEventListener(EventId::BoardChanged, engine::On<&IdleHint::OnBoardChanged>(this));
}

void IdleHint::OnDisabled() {
  StopMergeTip();
  EventManager::Instance().RemoveEventListener(EventId::BoardChanged, engine::On<&IdleHint::OnBoardChanged>(this));
}

void IdleHint::OnFrame(float seconds) {
  constexpr float kQuietSeconds = 3;
  if (board_->InGuideMode() || board_->IsItemTouched()) return StopMergeTip();
  quietSeconds_ += seconds;
  if (tried_ || quietSeconds_ < kQuietSeconds) return;
  tried_ = true;
  if (!animation_.ShowPair(*board_) && finger_ && !ShowBox()) ShowStorage();
}

void IdleHint::StopMergeTip() {
  quietSeconds_ = 0;
  if (!std::exchange(tried_, false)) return;
  animation_.Stop();
  if (finger_) finger_->FinishGuide(MergeFingerGuideType::ClickBox);
  if (!board_ || !board_->Drawer) return;
  engine::Tweens::Kill(*board_->Drawer);
  board_->Drawer->Place().SetScale(1);
}

bool IdleHint::ShowBox() {
  constexpr int kLastLevel = 9;
  if (User().MergeLevel() > kLastLevel || !board_->TheBoard().IsHadEmptySlot()) return false;
  const Board::Cell* box = Hints::FindTipBox(board_->TheBoard(), board_->TheOrders());
  if (box) finger_->ShowGuide(MergeFingerGuideType::ClickBox, board_->SlotOf(*box));
  return box != nullptr;
}

bool IdleHint::ShowStorage() {
  constexpr int kFirstLevel = 8;
  constexpr float kSmall = 0.8f, kSeconds = 0.4f;
  if (User().MergeLevel() < kFirstLevel || board_->TheBoard().IsHadEmptySlot()) return false;
  const Board::Cell* item = Hints::FindItemToStore(board_->TheBoard());
  if (!item) return false;
  animation_.Add(*board_, *item).Pulse();
  engine::Tween(*board_->Drawer)
      .Scale(kSmall, kSeconds)
      .Ease(engine::Ease::InOutSine)
      .Loops(-1, engine::Loop::ThereAndBack);
  return true;
}

}  // namespace game
