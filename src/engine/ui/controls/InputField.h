#pragma once

#include <string>
#include <string_view>

#include "engine/ui/controls/Control.h"
#include "engine/ui/controls/Listeners.h"
#include "engine/ui/graphics/Label.h"

namespace engine {

/// A single line of text that the player can edit. A click begins editing; Return, Escape or a press elsewhere ends it.
class InputField : public Control, public ClickHandler {
 public:
  InputField() { SetShowsPress(false); }

  const std::string& Text() const { return text_; }
  void SetText(std::string_view text);
  /// The most letters that can be typed; 0 = no limit.
  int Limit() const { return limit_; }
  void SetLimit(int letters) { limit_ = letters; }
  /// `text` shows what was typed, `placeholder` is shown while that is empty. Both may be null.
  void SetLabels(Label* text, Label* placeholder);

  bool Editing() const { return editing_; }
  void BeginEdit();
  void EndEdit();

  /// Sets the owner's listener for every change the player makes, and replaces the previous one.
  void SetChange(Delegate<void(std::string_view)> listener) { change_.Set(std::move(listener)); }
  /// Sets the owner's listener for the end of editing, and replaces the previous one.
  void SetEndEdit(Delegate<void(std::string_view)> listener) { end_.Set(std::move(listener)); }

  void OnPointerClick(const Pointer& pointer) override;
  void OnFrame(float seconds) override;
  void OnDisabled() override;

 private:
  void Type(std::string_view text);
  void EraseLast();
  void TakeText(std::string text);
  void ShowText();

  std::string text_;
  int limit_ = 0;
  bool editing_ = false;
  Ref<Label> label_, placeholder_;
  Listeners<std::string_view> change_, end_;
};

}  // namespace engine
