/*
 * Edits a line of text with the key strokes of each frame. OnFrame() hands them to Type() and
 * EraseLast(), which both end in TakeText(), so the text, its label and the change listener stay
 * in step. SetText() skips that listener. Return, Escape, a press elsewhere and disabling all lead
 * to EndEdit().
 */
#include "engine/ui/controls/InputField.h"

#include "engine/base/text/Text.h"
#include "engine/input/Input.h"
#include "engine/ui/Pointer.h"

namespace engine {
namespace {

// Returns the whole text if it fits, otherwise only its end, where the player is typing.
std::string EndThatFits(const std::string& text, const Label& label) {
  const TextStyle& style = label.Style();
  // The label may shrink its text, so more fits at full size: size 30, smallest 20 and width 200
  // give a room of 300.
  const float shrinks = style.smallest > 0 ? style.size / style.smallest : 1;
  const float room = label.Object().Place().Width() * shrinks;
  const auto fits = [&](const std::string& part) { return TextLayout::PreferredSize(part, style).x <= room; };
  if (room <= 0 || fits(text)) return text;
  const std::u32string letters = CodePoints(text);
  const auto from = [&](size_t index) { return "…" + ToUtf8(std::u32string_view(letters).substr(index)); };
  // Searches for the first letter from which the rest fits behind the "…". Starts at 1 because the
  // whole text was already too wide; if nothing fits, only the "…" is left.
  size_t first = 1, last = letters.size();
  while (first < last) {
    const size_t middle = (first + last) / 2;
    fits(from(middle)) ? last = middle : first = middle + 1;
  }
  return from(first);
}

}  // namespace

void InputField::SetText(std::string_view text) {
  text_ = text;
  ShowText();
}

void InputField::SetLabels(Label* text, Label* placeholder) {
  label_ = text;
  placeholder_ = placeholder;
  ShowText();
}

void InputField::ShowText() {
  if (label_) label_->SetText(EndThatFits(editing_ ? text_ + "|" : text_, *label_));
  if (placeholder_) placeholder_->Object().SetActive(text_.empty() && !editing_);
}

void InputField::BeginEdit() {
  if (editing_ || !Interactable()) return;
  editing_ = true;
  Input::Instance().CaptureKeys();
  ShowText();
}

void InputField::EndEdit() {
  // Also keeps the listener from being called twice, as `editing_` is cleared before it runs.
  if (!editing_) return;
  editing_ = false;
  ShowText();
  end_(text_);
}

void InputField::OnPointerClick(const Pointer&) {
  BeginEdit();
}

void InputField::OnDisabled() {
  Control::OnDisabled();
  EndEdit();
}

void InputField::OnFrame(float) {
  if (!editing_) return;
  for (const Input::Stroke& stroke : Input::Instance().Strokes()) {
    if (!stroke.text.empty()) Type(stroke.text);
    if (stroke.key == "Backspace") EraseLast();
    // Strokes after the closing key in the same frame are dropped.
    if (stroke.key == "Return" || stroke.key == "Escape") return EndEdit();
  }
  // Without a press the field itself counts as the target, so merely moving the pointer away
  // doesn't end editing.
  const SceneObject* over = Input::Instance().Down() ? Pointer::Instance().Over() : &Object();
  if (!over || !over->IsWithin(Object())) return EndEdit();
  Input::Instance().CaptureKeys();
}

void InputField::Type(std::string_view text) {
  std::string longer = text_ + std::string(text);
  // Counts code points, not bytes, and drops what is too long from the end.
  if (limit_ > 0) longer = FirstCodePoints(longer, limit_);
  TakeText(std::move(longer));
}

void InputField::EraseLast() {
  const size_t letters = CodePoints(text_).size();
  if (letters > 0) TakeText(std::string(FirstCodePoints(text_, letters - 1)));
}

void InputField::TakeText(std::string text) {
  // A letter typed at the limit changes nothing, so the listener isn't called.
  if (text == text_) return;
  text_ = std::move(text);
  ShowText();
  change_(text_);
}

}  // namespace engine
