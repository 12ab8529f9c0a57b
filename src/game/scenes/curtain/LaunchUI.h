#pragma once

#include "engine/base/links/Ref.h"
#include "engine/base/run/PerRun.h"
#include "engine/scene/SceneObject.h"

namespace game {

/// The picture behind the launch page. It stays until the first scene has come, whatever opens and closes before.
class LaunchUI : public engine::Singleton<LaunchUI> {
 public:
  void ShowLanuchBg();
  void HideLanuchBg();

 private:
  engine::Ref<engine::SceneObject> launchBackground_;
};

}  // namespace game
