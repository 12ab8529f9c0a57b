#pragma once

#include <functional>

#include "game/ui/UGuiForm.h"

namespace game {

/// To be called at the end of something that takes its time: closes the form, but not a later opening of it.
inline std::function<void()> Closing(UGuiForm& form) {
  return [opening = form.SerialId(), self = engine::Ref<UGuiForm>(&form)] {
    if (self && self->SerialId() == opening) self->Close(true);
  };
}

}  // namespace game
