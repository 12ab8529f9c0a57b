#pragma once

#include <functional>

#include "game/ui/UGuiForm.h"

namespace game {

/// Returns a callback that closes the form, for the end of something that takes time. If the form has been opened again
/// by then, it stays open.
inline std::function<void()> Closing(UGuiForm& form) {
  return [opening = form.SerialId(), self = engine::Ref<UGuiForm>(&form)] {
    if (self && self->SerialId() == opening) self->Close(true);
  };
}

}  // namespace game
