#pragma once

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// The name of a module, with something right behind the last letter, whatever the language.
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
