#pragma once

#include <string>
#include <vector>

#include "engine/ui/PointerHandlers.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// The rules that a player accepts with PLAY: a sentence of five pieces, on as many lines as it needs. The second and
/// the fourth piece open the pages that they name.
class ConsentText : public engine::Component, public engine::ClickHandler {
  PARTS((engine::Several<engine::Label>, lines))

 public:
  /// Writes the text in the current language.
  void Show();

  void OnPointerClick(const engine::Pointer& pointer) override;

 private:
  /// The position of a piece: its line, and the range within it.
  struct Span {
    size_t line = 0;
    float from = 0, to = 0;
  };

  float WidthOf(const std::string& text) const;
  /// Returns the index of the piece at this point, or one past the last if there is none.
  size_t PieceAt(engine::Vec2 pixel) const;

  std::vector<Span> spans_;
};

}  // namespace game
