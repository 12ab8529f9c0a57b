/*
 * Passes clicks from pointer or code on to the listeners.
 */
#include "engine/ui/controls/Button.h"

namespace engine {

void Button::Click() {
  if (Interactable() && ActiveAndEnabled()) click_();
}

}  // namespace engine
