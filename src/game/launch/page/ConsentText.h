#pragma once

#include <string>
#include <vector>

#include "engine/ui/PointerHandlers.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// What a player agrees to with PLAY: a sentence of five pieces on as many lines as it takes. The second and the fourth
/// piece open the rules that they name.
class ConsentText : public engine::Component, public engine::ClickHandler {
  PARTS((engine::Several<engine::Label>, lines))

 public:
  /// In the present language.
  void Show();

  void OnPointerClick(const engine::Pointer& pointer) override;

 private:
  /// Where a piece ended up: its line, and from where to where in it.
  struct Span {
    size_t line = 0;
    float from = 0, to = 0;
  };

  float WidthOf(const std::string& text) const;
  /// Counted from 0; one behind the last when there is none.
  size_t PieceAt(engine::Vec2 pixel) const;

  std::vector<Span> spans_;
};

}  // namespace game
