#pragma once

#include <string>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/Binding.h"
#include "game/events/state/BoardEvent.h"

namespace game {

/// The prize of a level, at its place along the bar of an event.
class EventPrize : public engine::Component {
  PARTS((engine::Image, iconOn), (engine::Image, iconOff), (engine::SceneObject, lightNode),
        (engine::SceneObject, getMark))

 public:
  /// It looks like that thing.
  void SetPicture(const std::string& picture);
  /// A new state is shown with a small feast, unless the page just opens.
  void UpdateView(BoardEvent::PrizeState state, bool celebrates);

 private:
  void Beckon(bool beckons);

  BoardEvent::PrizeState shown_ = BoardEvent::Locked;
};

}  // namespace game
