#include "game/guides/Reach.h"

#include "engine/ui/Pointer.h"
#include "game/ui/widgets/ScrollContent.h"

namespace game {

bool IsInReach(const UIHollowOutImage::Targets& targets) {
  if (targets.empty() || !targets.front() || !targets.front()->ActiveInTree()) return false;
  const engine::SceneObject& target = *targets.front();
  const engine::SceneObject* top = engine::Pointer::TopOn(target);
  return top && (top == &target || top->IsBelow(target) || target.IsBelow(*top));
}

void BringIntoView(const UIHollowOutImage::Targets& targets) {
  auto* list = targets.empty() || !targets.front() ? nullptr : targets.front()->GetAbove<engine::ScrollView>();
  if (list) ScrollTo(*list, *targets.front(), false);
}

}  // namespace game
