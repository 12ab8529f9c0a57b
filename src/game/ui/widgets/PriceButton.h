#pragma once

#include <string_view>

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// A button that says what something costs, or how long it is until then.
class PriceButton : public engine::Component {
  PARTS((engine::Label, Text))

 public:
  void Show(std::string_view price) { Text->SetText(price); }
};

}  // namespace game
