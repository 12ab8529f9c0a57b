#include "game/launch/page/ConsentText.h"

#include <algorithm>

#include "engine/ui/Pointer.h"
#include "engine/ui/Screen.h"
#include "framework/language/Language.h"
#include "framework/language/LocalizationComponent.h"
#include "game/core/GameEntry.h"
#include "game/scenes/Site.h"

namespace game {
namespace {

constexpr struct {
  int key;
  const char* page = nullptr;  // page that a click opens
} kPieces[] = {{1000561}, {1000562, "/policy/index.html"}, {1000563}, {1000564, "/policy/userLicense.html"}, {1000565}};

bool SeparatesWords(framework::Language language) {
  return language != framework::Language::Japanese && language != framework::Language::ChineseTraditional;
}

}  // namespace

float ConsentText::WidthOf(const std::string& text) const {
  lines.front()->SetText(text);
  return lines.front()->PreferredSize(0).x;
}

void ConsentText::Show() {
  const framework::LocalizationComponent& localization = GameEntry::Localization();
  const char* gap = SeparatesWords(localization.Language()) ? " " : "";
  const float room = lines.front()->Object().Place().Width();
  std::vector<std::string> texts(lines.size());
  size_t line = 0;
  spans_.clear();
  for (const auto& [key, page] : kPieces) {
    const std::string piece = localization.GetString(engine::ToText(key));
    const bool apart = !texts[line].empty() && !piece.empty() && piece != ".";
    std::string longer = texts[line] + (apart ? gap : "") + piece;
    if (!texts[line].empty() && WidthOf(longer) > room && line + 1 < lines.size()) {
      ++line;
      longer = piece;
    }
    const float end = WidthOf(longer);
    spans_.push_back({line, end - WidthOf(piece), end});
    texts[line] = std::move(longer);
  }
  for (size_t i = 0; i < lines.size(); ++i) {
    lines[i]->SetText(texts[i]);
    lines[i]->SetCatchesPointer(true);
  }
}

size_t ConsentText::PieceAt(engine::Vec2 pixel) const {
  const auto isThere = [&](const Span& span) {
    const engine::Label& line = *lines[span.line];
    const engine::Vec2 point = engine::screen::ToLocal(line.Object(), pixel);
    const float x = point.x + line.PreferredSize(0).x / 2;
    return line.Object().Place().Box().Contains(point) && x >= span.from && x <= span.to;
  };
  return std::find_if(spans_.begin(), spans_.end(), isThere) - spans_.begin();
}

void ConsentText::OnPointerClick(const engine::Pointer& pointer) {
  const size_t piece = PieceAt(pointer.At());
  if (piece < std::size(kPieces) && kPieces[piece].page) Site::Open(kPieces[piece].page);
}

}  // namespace game
