#include "game/merge/screens/IdleHint.h"

#include <utility>

#include "engine/anim/Tweens.h"
#include "framework/flow/ProcedureComponent.h"
#include "game/core/GameEntry.h"
#include "game/player/profile/UserProxy.h"
#include "game/scenes/SceneProcedures.h"

namespace game {

void IdleHint::Begin(MergeUI& board, MergeGuideFinger& finger) {
  board_ = &board;
  finger_ = &finger;
}

void IdleHint::OnEnabled() {
  EventManager::Instance().AddEventListener(EventId::BoardChanged, engine::On<&IdleHint::OnBoardChanged>(this));
  if (auto* counter = GameEntry::Procedure().Get<ProcedureMergeScene>()) {
    counter->Idle.Add(engine::On<&IdleHint::OnIdle>(this));
    counter->Touched.Add(engine::On<&IdleHint::Stop>(this));
  }
}

void IdleHint::OnDisabled() {
  Stop();
  EventManager::Instance().RemoveEventListener(EventId::BoardChanged, engine::On<&IdleHint::OnBoardChanged>(this));
  if (auto* counter = GameEntry::Procedure().Get<ProcedureMergeScene>()) {
    counter->Idle.Remove(engine::On<&IdleHint::OnIdle>(this));
    counter->Touched.Remove(engine::On<&IdleHint::Stop>(this));
  }
}

void IdleHint::OnIdle(int seconds) {
  constexpr int kIdleSeconds = 6;
  if (seconds < kIdleSeconds || tried_ || !board_ || board_->InGuideMode()) return;
  tried_ = true;
  showing_ = Start(Show());
}

// Does nothing if the finger is already pointing at something, since guests who can be served go first.
engine::Routine IdleHint::Show() {
  co_await engine::NextFrame();
  if (!finger_->Object().Active()) animation_.ShowPair(*board_) || ShowBox() || ShowStorage();
}

void IdleHint::Stop() {
  if (!std::exchange(tried_, false)) return;
  showing_.Stop();
  animation_.Stop();
  if (finger_) finger_->FinishGuide(MergeFingerGuideType::ClickBox);
  if (!board_ || !board_->Drawer) return;
  engine::Tweens::Kill(*board_->Drawer);
  board_->Drawer->Place().SetScale(1);
}

bool IdleHint::ShowBox() {
  constexpr int kLastLevel = 9;
  if (User().MergeLevel() > kLastLevel || !board_->TheBoard().IsHadEmptySlot()) return false;
  const Board::Cell* box = Hints::FindTipBox(board_->TheBoard(), board_->Ordered());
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
