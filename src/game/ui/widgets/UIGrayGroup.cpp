#include "game/ui/widgets/UIGrayGroup.h"

#include "engine/ui/graphics/Image.h"

namespace game {
namespace {

engine::Colour GrayOf(const engine::Colour& colour) {
  const float light = 0.3f * colour.r + 0.59f * colour.g + 0.11f * colour.b;
  return {light, light, light, colour.a};
}

}  // namespace

void UIGrayGroup::SetGray(bool gray) {
  if (std::exchange(gray_, gray) == gray) return;
  constexpr auto kAll = engine::SceneObject::Hidden::Include;
  for (engine::Image* image : Object().GetBelow<engine::Image>(kAll)) {
    image->SetLook(gray ? engine::Look::Grey : engine::Look::Plain);
  }
  for (const auto& [label, colour] : std::exchange(colours_, {})) {
    if (label) label->SetColour(colour);
  }
  if (!gray) return;
  for (engine::Label* label : Object().GetBelow<engine::Label>(kAll)) {
    colours_.emplace_back(*label, label->Colour());
    label->SetColour(GrayOf(label->Colour()));
  }
}

}  // namespace game
