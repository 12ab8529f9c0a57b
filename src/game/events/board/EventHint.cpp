#include "game/events/board/EventHint.h"

#include "engine/input/Input.h"
#include "game/player/lessons/Teaching.h"

namespace game {

void EventHint::OnEnabled() {
  EventManager::Instance().AddEventListener(EventId::BoardChanged, engine::On<&EventHint::OnBoardChanged>(this));
}

void EventHint::OnDisabled() {
  Rest();
  EventManager::Instance().RemoveEventListener(EventId::BoardChanged, engine::On<&EventHint::OnBoardChanged>(this));
}

void EventHint::OnFrame(float seconds) {
  constexpr float kLost = 6;
  if (engine::Input::Instance().Down() || Teaching::Instance().IsInGuide()) return Rest();
  silence_ += seconds;
  if (silence_ < kLost || tried_ || board_.InGuideMode()) return;
  tried_ = true;
  animation_.ShowPair(board_);
}

void EventHint::Rest() {
  animation_.Stop();
  silence_ = 0;
  tried_ = false;
}

}  // namespace game
