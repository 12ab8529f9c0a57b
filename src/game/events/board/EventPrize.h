#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/Binding.h"
#include "game/events/state/BoardEvent.h"

namespace game {

/// A level's prize on the progress bar of an event.
class EventPrize : public engine::Component {
  PARTS((engine::Image, iconOn), (engine::Image, iconOff), (engine::SceneObject, lightNode),
        (engine::SceneObject, getMark))

 public:
  void SetSprite(const engine::Sprite* sprite);
  /// Shows the prize in `state`. With `celebrates`, a change of state is animated.
  void UpdateView(BoardEvent::PrizeState state, bool celebrates);

 private:
  void SetPulsing(bool isPulsing);

  BoardEvent::PrizeState shown_ = BoardEvent::Locked;
};

}  // namespace game
