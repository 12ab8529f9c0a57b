#include "game/shop/store/products/Savings.h"

#include <algorithm>

#include "game/core/LocalText.h"

namespace game {
namespace {

// Widens the label if its text doesn't fit. It grows to the left, away from the card's corner.
void WidenToFit(engine::SceneObject& sign, const engine::Label& words) {
  const float missing = words.PreferredSize(0).x - words.Object().Place().Width();
  if (missing <= 0) return;
  engine::Place& place = sign.Place();
  place.SetWidth(place.Width() + missing);
  place.SetAnchored(place.Anchored() - engine::Vec2{missing / 2, 0});
}

}  // namespace

void Savings::Show(const DRMergePurchaseItem& row, engine::SceneObject& sign, engine::Label& words) {
  constexpr auto kNothing = "null";
  const bool any = !row.More.empty() && row.More != kNothing;
  sign.SetActive(any);
  if (!any) return;
  words.SetText(LocalText(row.More));
  if (!words.Style().wrap) WidenToFit(sign, words);
}

}  // namespace game
