#pragma once

#include "engine/ui/controls/Control.h"
#include "engine/ui/controls/Listeners.h"

namespace engine {

/// Clicked when it is released under the pointer that pressed it.
class Button : public Control, public ClickHandler {
 public:
  /// The owner's listener; replaces only the owner's last one.
  void SetClick(Delegate<void()> listener) { click_.Set(std::move(listener)); }
  /// For everybody else.
  void AddClick(Delegate<void()> listener) { click_.Add(std::move(listener)); }
  void RemoveClick(const Delegate<void()>& listener) { click_.Remove(listener); }

  /// As if it had been clicked.
  void Click();

  void OnPointerClick(const Pointer&) override { Click(); }

 private:
  Listeners<> click_;
};

}  // namespace engine
