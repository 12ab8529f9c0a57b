#pragma once

#include <functional>

#include "engine/ui/graphics/Label.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Shows a new picture for the album in full size.
class BranchStoryGotPictureDialog : public BaseDialog {
  PARTS((engine::SceneObject, picture), (engine::Label, picName))
  CLICKS(OnCloseBtnClicked)

 public:
  static void Open(int memoryId, std::function<void()> closeAction);
  static engine::Value Sample();

  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void OnCloseBtnClicked() { Close(); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  struct Data {
    int MemoryID;
    std::function<void()> CloseAction;
  };
};

}  // namespace game
