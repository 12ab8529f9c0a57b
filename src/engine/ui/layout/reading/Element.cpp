#include "engine/ui/layout/reading/Element.h"

#include <algorithm>

namespace engine {

namespace {

// Moves and stretches a part along one axis when the two edges of its parent move.
void Follow(float& from, float& length, bool holdsLow, bool holdsHigh, float lowMove, float highMove) {
  const float begin = holdsLow ? lowMove : holdsHigh ? highMove : (lowMove + highMove) / 2;
  from += begin;
  if (holdsLow && holdsHigh) length += highMove - lowMove;
}

}  // namespace

void Element::Fit(const PageBox& to) {
  const PageBox before = box;
  box = to;
  if (before == to) return;
  for (Element& part : parts) {
    PageBox moved = part.box;
    Follow(moved.x, moved.w, part.hold.left, part.hold.right, to.x - before.x, to.x + to.w - before.x - before.w);
    Follow(moved.y, moved.h, part.hold.top, part.hold.bottom, to.y - before.y, to.y + to.h - before.y - before.h);
    part.Fit(moved);
  }
}

const Element* Element::Find(std::string_view path) const {
  const size_t slash = path.find('/');
  const std::string_view first = path.substr(0, slash);
  for (const Element& part : parts) {
    if (part.name == first) return slash == path.npos ? &part : part.Find(path.substr(slash + 1));
    if (const Element* found = part.Find(path)) return found;
  }
  return nullptr;
}

bool Element::Remove(const Element& part) {
  const auto here = std::find_if(parts.begin(), parts.end(), [&](const Element& one) { return &one == &part; });
  if (here != parts.end()) {
    parts.erase(here);
    return true;
  }
  return std::any_of(parts.begin(), parts.end(), [&](Element& one) { return one.Remove(part); });
}

}  // namespace engine
