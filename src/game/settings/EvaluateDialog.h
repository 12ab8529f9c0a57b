#pragma once

#include <cstddef>

#include "game/settings/RatingStar.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Lets the player light stars. The rating isn't recorded anywhere.
class EvaluateDialog : public BaseDialog {
  PARTS((engine::Several<RatingStar>, Stars))

 public:
  void OnInit(const engine::Value& userData) override;

 protected:
  void BeforeScaleAnimation(const engine::Value& /*userData*/) override { Light(0); }

 private:
  void Light(size_t count);
};

}  // namespace game
