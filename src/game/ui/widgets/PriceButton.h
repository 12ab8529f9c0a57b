#pragma once

#include <string_view>

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// A button that shows a price, or the time until something is available.
class PriceButton : public engine::Component {
  PARTS((engine::Label, Text))

 public:
  void Show(std::string_view price) { Text->SetText(price); }
};

}  // namespace game
