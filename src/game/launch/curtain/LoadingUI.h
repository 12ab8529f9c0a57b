#pragma once

#include "engine/ui/layout/Binding.h"
#include "game/ui/UGuiForm.h"
#include "game/ui/UIManager.h"

namespace game {

/// Holds the player up with a turning needle; see UIManager::ShowLoading.
class LoadingUI : public UGuiForm {
  PARTS((engine::SceneObject, Loading))

 public:
  static engine::Value Sample() { return std::make_shared<LoadingUIData>(LoadingUIData{.during = 3}); }
  void OnOpen(const engine::Value& userData) override;
};

}  // namespace game
