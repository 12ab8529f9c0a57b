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
    std::function<void()> OnClose, OnYes, OnNo;
  };
  static void Open(Data data);
  static engine::Value Sample();

  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void OnClickGoBtn() { CloseAfter(&Data::OnYes); }
  void OnClickCloseBtn() { CloseAfter(&Data::OnNo); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  using Answer = std::function<void()> Data::*;
  void CloseAfter(Answer answer);
  void Call(Answer answer) const;
};

}  // namespace game
