#pragma once

#include "engine/base/values/Value.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// Skips ahead in the story. Asks for confirmation the first time.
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
