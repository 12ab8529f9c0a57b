#pragma once

#include "engine/anim/Tween.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// A character's tab in the catalog. The open tab is wider, its picture and frame larger. A tab has a lock until the
/// player reaches one of the character's chapters.
class DirSystemCharacterCell : public engine::Component {
  PARTS((engine::SceneObject, border), (engine::SceneObject, avatarRT), (engine::SceneObject, avatar),
        (engine::Image, banner), (engine::Label, characterNameTxt), (engine::SceneObject, lockIcon),
        (engine::SceneObject, topLight), (engine::Image, spriteLocked), (engine::Image, spriteSelected),
        (engine::Image, spriteUnlocked))

 public:
  void RefreshData(int characterType, bool selected);
  /// Opens or closes the tab with an animation.
  void UpdateSelectedState(bool selected);

 private:
  void ShowSelected(bool selected, bool animated);

  bool selected_ = false, locked_ = false;
};

}  // namespace game
