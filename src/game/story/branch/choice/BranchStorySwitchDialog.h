#pragma once

#include <functional>
#include <string>

#include "game/ui/BaseDialog.h"

namespace game {

/// Asks whether the player wants to switch to that side story.
class BranchStorySwitchDialog : public BaseDialog {
  PARTS((engine::SceneObject, coverImg))
  CLICKS(OnClickGoBtn, OnClickCloseBtn)

 public:
  struct Data {
    std::string BookImageAssetName;
    std::function<void()> OnYes = [] {};
  };
  static void Open(Data data);
  static engine::Value Sample();

  void OnClickGoBtn();
  void OnClickCloseBtn() { Close(); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

}  // namespace game
