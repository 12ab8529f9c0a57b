#pragma once

#include "engine/ui/controls/Control.h"
#include "engine/ui/controls/Listeners.h"

namespace engine {

/// Clicked when the pointer is pressed and released over it.
class Button : public Control, public ClickHandler {
 public:
  /// Sets the owner's listener and replaces the previous one. Listeners added by others stay.
  void SetClick(Delegate<void()> listener) { click_.Set(std::move(listener)); }
  /// Adds a listener that SetClick() doesn't replace.
  void AddClick(Delegate<void()> listener) { click_.Add(std::move(listener)); }
  void RemoveClick(const Delegate<void()>& listener) { click_.Remove(listener); }

  /// Calls the listeners, unless the button is inactive or not interactable.
  void Click();

  void OnPointerClick(const Pointer&) override { Click(); }

 private:
  Listeners<> click_;
};

}  // namespace engine
