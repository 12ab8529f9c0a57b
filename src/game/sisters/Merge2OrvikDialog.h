#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Advertises our other game to players who have come far in this one, and leads there or to its download page.
class Merge2OrvikDialog : public BaseDialog {
  PARTS((engine::Label, _okText))
  CLICKS(OnOk)

 public:
  static bool IsOffered();
  /// Opens the dialog by itself, unless the player has seen it before.
  static void OpenOnce();

  void OnOk();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void CountClick(const std::string& counter);
  void OpenStore();
  void ShowFailure();
};

}  // namespace game
