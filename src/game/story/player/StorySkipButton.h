#pragma once

#include "engine/base/values/Value.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// Skips the rest of a scene. The first time it asks.
class StorySkipButton : public engine::Component {
  CLICKS(OnClick)

 public:
  void OnCreated() override;
  void OnDestroyed() override;
  void OnClick();

 private:
  void OnShown(engine::Args&) { Show(true); }
  void OnHidden(engine::Args&) { Show(false); }
  void Show(bool show);
  void Skip();
};

}  // namespace game
