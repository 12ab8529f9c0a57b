#include "game/shop/store/MergePurchaseItemsList.h"

#include <algorithm>

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/arrange/Layout.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/layout/RequirePart.h"

namespace game {
namespace {

float TopOf(const engine::SceneObject& object) {
  return object.Place().Local().y + object.Place().Box().Top();
}

}  // namespace

void MergePurchaseItemsList::ScrollToTop() {
  engine::Tweens::Kill(*ScrollContent);
  engine::ScrollView& view = engine::RequirePart<engine::ScrollView>(Object());
  view.StopMovement();
  engine::Layout::Instance().RebuildNow(*ScrollContent);
  view.ScrollToTop();
}

std::optional<float> MergePurchaseItemsList::UpdateScrolling() {
  engine::Layout::Instance().RebuildNow(*ScrollContent);
  engine::ScrollView& view = engine::RequirePart<engine::ScrollView>(Object());
  const float height = ScrollContent->Place().Height();
  const bool scrolls = height > view.Viewport().Place().Height();
  if (!scrolls) view.ScrollToTop();
  view.SetDirections(false, scrolls);
  return scrolls ? std::nullopt : std::optional(height);
}

void MergePurchaseItemsList::ScrollToModule(PurchaseModule module) {
  constexpr float kUnitsASecond = 6000, kMargin = 12;
  const engine::SceneObject* goal = FindModule(module);
  if (!goal || !goal->Active()) return;
  ScrollToTop();
  const engine::Place& content = ScrollContent->Place();
  const float room = engine::RequirePart<engine::ScrollView>(Object()).Viewport().Place().Height();
  const float limit = std::max(content.Height() - room, 0.0f);
  const float distance = std::clamp(content.Box().Top() - TopOf(*goal) - kMargin, 0.0f, limit);
  if (distance > 0) {
    engine::Tween(*ScrollContent)
        .AnchoredY(content.Anchored().y + distance, distance / kUnitsASecond)
        .Ease(engine::Ease::Linear);
  }
}

}  // namespace game
