#include "game/events/board/EventHint.h"

#include "engine/input/Input.h"
#include "game/player/lessons/Teaching.h"

namespace game {

void EventHint::OnEnabled() {
  EventManager::Instance().AddEventListener(EventId::BoardChanged, engine::On<&EventHint::OnBoardChanged>(this));
}

void EventHint::OnDisabled() {
  Reset();
  EventManager::Instance().RemoveEventListener(EventId::BoardChanged, engine::On<&EventHint::OnBoardChanged>(this));
}

void EventHint::OnFrame(float seconds) {
  constexpr float kIdleSeconds = 6;
  if (engine::Input::Instance().Down() || Teaching::Instance().IsInGuide()) return Reset();
  idleSeconds_ += seconds;
  if (idleSeconds_ < kIdleSeconds || wasShown_ || board_.InGuideMode()) return;
  wasShown_ = true;
  animation_.ShowPair(board_);
}

void EventHint::Reset() {
  animation_.Stop();
  idleSeconds_ = 0;
  wasShown_ = false;
}

}  // namespace game
