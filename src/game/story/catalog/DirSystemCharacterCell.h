#pragma once

#include "engine/anim/Tween.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// A person of the catalog. The open tab is a little larger; a lock hangs on whoever no chapter was reached of.
class DirSystemCharacterCell : public engine::Component {
  PARTS((engine::SceneObject, border), (engine::SceneObject, avatar), (engine::Image, banner),
        (engine::Label, characterNameTxt), (engine::SceneObject, lockIcon), (engine::SceneObject, topLight),
        (engine::Image, spriteLocked), (engine::Image, spriteSelected), (engine::Image, spriteUnlocked))

 public:
  void RefreshData(int characterType, bool selected);
  /// With a movement.
  void UpdateSelectedState(bool selected);

 private:
  void ShowSelected(bool selected);

  bool selected_ = false, locked_ = false;
};

}  // namespace game
