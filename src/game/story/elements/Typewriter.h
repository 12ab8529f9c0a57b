#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/ui/Group.h"
#include "engine/ui/graphics/Label.h"

namespace game {

/// Types out the text of the label on the same object. Letters that are still to come already take up their space, so
/// no line moves.
class Typewriter : public engine::Component {
 public:
  /// `endAction` is called when the whole text is visible; without `animation` that is at once.
  void ShowText(std::string_view text, std::function<void()> endAction, bool animation);
  void ClearText();
  /// Stops typing without calling `endAction`.
  void Stop() { writing_ = false; }
  /// Stops typing, shows the whole text and calls `endAction`.
  void StopTextAnim();
  bool Writing() const { return writing_; }

  /// The opacity of the whole text, including coloured parts.
  float Alpha() const { return Letters().Alpha(); }
  void SetAlpha(float alpha) { Letters().SetAlpha(alpha); }
  engine::Label& Text() const { return *Object().Get<engine::Label>(); }

  void OnFrame(float seconds) override;

 private:
  /// Letters of the same colour, or "" for the label's own.
  struct Span {
    std::string colour;
    std::u32string letters;
  };
  static std::vector<Span> SpansOf(std::string_view text);
  /// Returns the text with only its first `letters` letters visible.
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
