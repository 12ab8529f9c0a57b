#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/layout/Binding.h"
#include "game/launch/Languages.h"

namespace game {

/// Lists all languages, each by its own name.
class SettingLanguageDialog : public engine::Component {
  PARTS((engine::SceneObject, ButtonItem), (engine::SceneObject, Languages_))

 public:
  void OnCreated() override;
  void OnEnabled() override { MarkCurrent(); }

 private:
  void SelectButton(const GameLanguage& chosen);
  void MarkCurrent() { SelectButton(Languages::Current()); }
};

}  // namespace game
