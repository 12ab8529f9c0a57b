/*
 * Places each rectangle where its top row is smallest, along a skyline of stretches. Add tries the
 * left end of each stretch that leaves enough width, asks Top for the first row free across the
 * whole width, and has Raise update the skyline. The stretches must stay sorted by x and cover the
 * full width.
 */
#include "engine/draw/pixels/Packer.h"

#include <algorithm>

namespace engine {

std::optional<Packer::Spot> Packer::Add(int w, int h) {
  size_t best = skyline_.size();
  int bestTop = h_;
  for (size_t i = 0; i < skyline_.size() && skyline_[i].x + w <= w_; ++i) {
    const int top = Top(i, w);
    // On a tie the leftmost spot stays.
    if (top + h <= h_ && top < bestTop) {
      best = i;
      bestTop = top;
    }
  }
  if (best == skyline_.size()) return std::nullopt;
  const Spot spot{skyline_[best].x, bestTop};
  Raise(best, w, bestTop + h);
  return spot;
}

int Packer::Top(size_t first, int w) const {
  const int end = skyline_[first].x + w;
  int top = 0;
  for (size_t i = first; i < skyline_.size() && skyline_[i].x < end; ++i) top = std::max(top, skyline_[i].y);
  return top;
}

void Packer::Raise(size_t first, int w, int top) {
  const int start = skyline_[first].x, end = start + w;
  size_t last = first;
  while (last + 1 < skyline_.size() && skyline_[last + 1].x <= end) ++last;
  // The last stretch may reach beyond the rectangle, so its old row is kept for the rest. Adding
  // 30 x 20 to an empty skyline 100 wide gives {0, 20}, {30, 0}.
  const int under = skyline_[last].y;
  skyline_.erase(skyline_.begin() + static_cast<ptrdiff_t>(first), skyline_.begin() + static_cast<ptrdiff_t>(last) + 1);
  const auto place = skyline_.insert(skyline_.begin() + static_cast<ptrdiff_t>(first), {start, top});
  if (end < w_) skyline_.insert(place + 1, {end, under});
}

}  // namespace engine
