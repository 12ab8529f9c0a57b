#include "game/story/elements/Typewriter.h"

#include <algorithm>
#include <utility>

#include "engine/base/text/Text.h"

namespace game {
namespace {

constexpr float kLettersASecond = 55;
constexpr std::string_view kOpen = "<color=#", kClose = "</color>", kHidden = "<color=#00000000>";

}  // namespace

std::vector<Typewriter::Span> Typewriter::SpansOf(std::string_view text) {
  std::vector<Span> spans;
  while (!text.empty()) {
    const size_t open = text.find(kOpen), bracket = text.find('>', open), close = text.find(kClose, bracket);
    if (open == text.npos || bracket == text.npos || close == text.npos) break;
    spans.push_back({"", engine::CodePoints(text.substr(0, open))});
    const size_t colour = open + kOpen.size() - 1;
    spans.push_back({std::string(text.substr(colour, bracket - colour)),
                     engine::CodePoints(text.substr(bracket + 1, close - bracket - 1))});
    text.remove_prefix(close + kClose.size());
  }
  spans.push_back({"", engine::CodePoints(text)});
  return spans;
}

std::string Typewriter::Written(size_t letters) const {
  std::string shown, rest;
  for (const Span& span : colorSpans_) {
    const size_t here = std::min(letters, span.letters.size());
    letters -= here;
    const std::string part = engine::ToUtf8(span.letters.substr(0, here));
    shown += span.colour.empty() || part.empty() ? part : "<color=" + span.colour + ">" + part + std::string(kClose);
    rest += engine::ToUtf8(span.letters.substr(here));
  }
  return rest.empty() ? shown : shown + std::string(kHidden) + rest + std::string(kClose);
}

void Typewriter::ShowText(std::string_view text, std::function<void()> endAction, bool animation) {
  fullText_ = text;
  writing_ = animation;
  if (!animation) {
    Text().SetText(text);
    if (endAction) endAction();
    return;
  }
  endAction_ = std::move(endAction);
  colorSpans_ = SpansOf(text);
  length_ = 0;
  for (const Span& span : colorSpans_) length_ += span.letters.size();
  letters_ = 0;
  Text().SetText("");
}

void Typewriter::ClearText() {
  Stop();
  Text().SetText("");
}

void Typewriter::StopTextAnim() {
  Stop();
  Text().SetText(fullText_);
  if (const auto endAction = std::exchange(endAction_, nullptr)) endAction();
}

void Typewriter::OnFrame(float seconds) {
  if (!writing_) return;
  if (letters_ >= static_cast<float>(length_)) return StopTextAnim();
  letters_ += std::max(seconds * kLettersASecond, 0.01f);
  Text().SetText(Written(static_cast<size_t>(letters_)));
}

}  // namespace game
