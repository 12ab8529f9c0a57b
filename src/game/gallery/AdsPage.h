#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// Gallery page that requests a rewarded ad as a feature of the game would, and lists the callbacks it gets.
class AdsPage : public engine::Component {
  PARTS((engine::Toggle, findsNothing_), (engine::Toggle, showsNothing_), (engine::Label, heard_))
  CLICKS(Watch)

 public:
  void OnCreated() override;

 private:
  void Watch();
  void Ask();
  void Hear(const std::string& what);
};

}  // namespace game
