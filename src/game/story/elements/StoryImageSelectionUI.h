#pragma once

#include <functional>

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/story/script/StoryElements.h"

namespace game {

/// One of the pictures to choose from.
class StoryImageSelectionUI : public engine::Component {
  PARTS((engine::SceneObject, Icon), (engine::SceneObject, SelectedBg), (engine::Label, Desc))
  CLICKS(OnClick)

 public:
  void Init(const StoryImageSelection& selection, std::function<void()> clickAction);
  void OnClick() { clickAction_(); }
  void SetSelected(bool selected) { SelectedBg->SetActive(selected); }

 private:
  std::function<void()> clickAction_;
};

}  // namespace game
