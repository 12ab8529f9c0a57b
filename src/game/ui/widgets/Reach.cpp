/*
 * Checks whether the first target can be tapped, and scrolls the list around it; further targets
 * are ignored.
 */
#include "game/ui/widgets/Reach.h"

#include "engine/ui/Pointer.h"
#include "game/ui/widgets/ScrollContent.h"

namespace game {

bool IsInReach(const UIHollowOutImage::Targets& targets) {
  if (targets.empty() || !targets.front() || !targets.front()->ActiveInTree()) return false;
  const engine::SceneObject& target = *targets.front();
  const engine::SceneObject* top = engine::Pointer::TopOn(target);
  // The topmost object may be inside the target or hold it. Anything else is in the way.
  return top && (top->IsWithin(target) || target.IsBelow(*top));
}

void BringIntoView(const UIHollowOutImage::Targets& targets) {
  auto* list = targets.empty() || !targets.front() ? nullptr : targets.front()->GetAbove<engine::ScrollView>();
  if (!list) return;
  // Climbs from the target to the direct child of the list's content, which is the whole entry.
  const engine::SceneObject* entry = targets.front().Get();
  while (entry->Parent() && entry->Parent() != list->Content()) entry = entry->Parent();
  ScrollTo(*list, *entry, false);
  ScrollTo(*list, *targets.front(), false);  // an entry may be larger than the window
}

}  // namespace game
