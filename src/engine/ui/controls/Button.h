#pragma once

#include "engine/ui/controls/Control.h"
#include "engine/ui/controls/Listeners.h"

namespace engine {

/// Clicked when the pointer is pressed and released over it.
class Button : public Control, public ClickHandler {
 public:
  /// Sets the owner's listener and replaces the previous one. Listeners added by others stay.
  void SetClick(Delegate<void()> listener) { click_.Set(std::move(listener)); }
  /// Adds a listener for anyone but the owner.
  void AddClick(Delegate<void()> listener) { click_.Add(std::move(listener)); }
  void RemoveClick(const Delegate<void()>& listener) { click_.Remove(listener); }

  /// Does what a click does.
  void Click();

  void OnPointerClick(const Pointer&) override { Click(); }

 private:
  Listeners<> click_;
};

}  // namespace engine
