#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/ui/Group.h"
#include "engine/ui/graphics/Label.h"

namespace game {

/// Writes the label beside it letter by letter. What is still to come has its place already, so no line moves.
class Typewriter : public engine::Component {
 public:
  /// `endAction` is called when all of it stands there; without animation at once.
  void ShowText(std::string_view text, std::function<void()> endAction, bool animation);
  void ClearText();
  /// Stops where it is, and nobody hears of an end.
  void Stop() { writing_ = false; }
  bool Writing() const { return writing_; }

  /// Of all letters, the coloured ones too.
  float Alpha() const { return Letters().Alpha(); }
  void SetAlpha(float alpha) { Letters().SetAlpha(alpha); }
  engine::Label& Text() const { return *Object().Get<engine::Label>(); }

  void OnFrame(float seconds) override;

 private:
  /// Letters of one colour; "" for that of the label.
  struct Span {
    std::string colour;
    std::u32string letters;
  };
  static std::vector<Span> SpansOf(std::string_view text);
  /// The text with its first letters to be seen.
  std::string Written(size_t letters) const;
  engine::Group& Letters() const { return Object().GetOrAdd<engine::Group>(); }

  std::string fullText_;
  std::function<void()> endAction_;
  std::vector<Span> colorSpans_;
  size_t length_ = 0;
  float letters_ = 0;
  bool writing_ = false;
};

}  // namespace game
