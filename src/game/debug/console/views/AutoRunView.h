#pragma once

#include "engine/ui/controls/InputField.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// The bot's settings, and the button that starts it.
class AutoRunView : public engine::Component {
  PARTS((engine::InputField, TargetLevelInput), (engine::InputField, TargetOrderInput),
        (engine::Toggle, SkipStoryToggle), (engine::SceneObject, RowList), (engine::SceneObject, SettingRow))
  CLICKS(OnClickOneKeyRun)

 public:
  void OnCreated() override;
  void OnEnabled() override;
  void OnClickOneKeyRun();

 private:
  void ShowRows();
};

}  // namespace game
