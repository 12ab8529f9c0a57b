#pragma once

#include <functional>

#include "engine/ui/layout/Binding.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// Holds the player up with a turning needle; see UIManager::ShowLoading.
class LoadingUI : public UGuiForm {
  PARTS((engine::SceneObject, Loading))

 public:
  /// Opens it, if it is not there yet for somebody else.
  static void Show(float seconds, std::function<void()> timeOutBlock);
  static void Hide();

  void OnOpen(const engine::Value& userData) override;
  void OnUpdate(float seconds, float realSeconds) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;
};

}  // namespace game
