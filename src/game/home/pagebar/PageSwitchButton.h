#pragma once

#include <string>
#include <vector>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

enum class PageType { Undefine, Story, Home, Wardrobe };

/// The button of one page in the bar. While its page is open, it stands higher and shows its name.
class PageSwitchButton : public engine::Component {
  PARTS((engine::Image, SelectedImage), (engine::SceneObject, Icon), (engine::SceneObject, DefaultImagePosition),
        (engine::SceneObject, SelectedImagePosition), (engine::Label, SelectedText))

 public:
  FIELDS((PageType, Type), (std::vector<int>, PageUI), (std::string, TextID), (bool, StartDefaultPage))

  void OnEnabled() override;
  /// Changes only how the button looks; opening the page is up to the caller.
  void DoSelectedEffect(bool isShow);
};

}  // namespace game
