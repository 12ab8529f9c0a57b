#pragma once

#include <functional>

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// What the tracking guide may be opened with.
struct ATTGuideDialogData {
  std::function<void()> OnClickStartBtn, OnCloseAction;
};

/// Tells what a yes is good for before the system asks whether advertisers may follow the player.
class ATTGuideDialog : public BaseDialog {
  PARTS((engine::Label, numText), (engine::Label, desText))
  CLICKS(OnClickStart)

 public:
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void OnFocused(bool focused) override;

 private:
  void BeforeScaleAnimation(const engine::Value& userData) override;
  void OnClickStart();
};

}  // namespace game
