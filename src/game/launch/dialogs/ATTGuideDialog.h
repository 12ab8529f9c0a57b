#pragma once

#include <functional>

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Optional callbacks for the tracking guide.
struct ATTGuideDialogData {
  std::function<void()> OnClickStartBtn, OnCloseAction;
};

/// Explains what the player gets for agreeing, before the system asks whether advertisers may track them.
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
