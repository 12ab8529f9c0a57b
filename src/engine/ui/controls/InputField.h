#pragma once

#include <string>
#include <string_view>

#include "engine/ui/controls/Control.h"
#include "engine/ui/controls/Listeners.h"
#include "engine/ui/graphics/Label.h"

namespace engine {

/// One line that the player types. A click begins; Return, Escape or a press elsewhere ends it.
class InputField : public Control, public ClickHandler {
 public:
  InputField() { SetShowsPress(false); }

  const std::string& Text() const { return text_; }
  void SetText(std::string_view text);
  /// Letters that fit in; 0 = any number.
  int Limit() const { return limit_; }
  void SetLimit(int letters) { limit_ = letters; }
  /// Where the text shows, and what shows instead while it is empty; both may be none.
  void SetLabels(Label* text, Label* placeholder);

  bool Editing() const { return editing_; }
  void BeginEdit();
  void EndEdit();

  /// Told with every letter. The owner's listener; replaces only the owner's last one.
  void SetChange(Delegate<void(std::string_view)> listener) { change_.Set(std::move(listener)); }
  /// Told when editing ends. The owner's listener; replaces only the owner's last one.
  void SetEnd(Delegate<void(std::string_view)> listener) { end_.Set(std::move(listener)); }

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
