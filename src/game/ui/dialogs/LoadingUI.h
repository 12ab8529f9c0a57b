#pragma once

#include <functional>

#include "engine/ui/layout/Binding.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// Blocks the screen with a turning needle; see UIManager::ShowLoading.
class LoadingUI : public UGuiForm {
  PARTS((engine::SceneObject, Loading))

 public:
  /// Opens the form, or adds another time if it is open already.
  static void Show(float seconds, std::function<void()> timeOutBlock);
  static void Hide();

  void OnOpen(const engine::Value& userData) override;
  void OnUpdate(float seconds, float realSeconds) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;
};

}  // namespace game
