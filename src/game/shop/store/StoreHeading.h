#pragma once

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// The heading of a module, with an object right behind its last letter, whatever the language.
class StoreHeading : public engine::Component {
  PARTS((engine::Label, Words), (engine::SceneObject, Beside))

 public:
  void OnEnabled() override {
    constexpr float kGap = 6;
    const engine::Place& words = Words->Object().Place();
    const float end = words.Local().x + words.Box().Left() + Words->TextSize().x;
    engine::Place& beside = Beside->Place();
    beside.SetLocal({end + kGap - beside.Box().Left(), beside.Local().y});
  }
};

}  // namespace game
