#include "game/shop/store/products/ProductBadge.h"

#include "game/core/LocalText.h"

namespace game {
namespace {

// Widens the label if its text doesn't fit. It grows to the left, away from the card's corner.
void WidenToFit(engine::SceneObject& badge, const engine::Label& text) {
  const float missing = text.PreferredSize(0).x - text.Object().Place().Width();
  if (missing <= 0) return;
  engine::Place& place = badge.Place();
  place.SetWidth(place.Width() + missing);
  place.SetAnchored(place.Anchored() - engine::Vec2{missing / 2, 0});
}

}  // namespace

void ProductBadge::Show(const DRMergePurchaseItem& row, engine::SceneObject& badge, engine::Label& text) {
  constexpr auto kNothing = "null";
  const bool any = !row.More.empty() && row.More != kNothing;
  badge.SetActive(any);
  if (!any) return;
  text.SetText(CellText(row.More));
  if (!text.Style().wrap) WidenToFit(badge, text);
}

}  // namespace game
