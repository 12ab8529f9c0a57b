#include "game/orders/bar/GuestHead.h"

#include <algorithm>

namespace game {
namespace {

/// Pictures that are nothing but a head begin so; in all others it takes up the upper half.
constexpr std::string_view kHeads[] = {"emoji/1f466", "emoji/1f467", "emoji/1f471", "emoji/1f474",
                                       "emoji/1f475", "emoji/1f9d3", "emoji/1f9d4"};

}  // namespace

void ShowGuest(engine::Image& head, const std::string& picture) {
  constexpr float kHead = 50, kWithBody = 74;
  constexpr float kStays = 0.2f;  // part of the width that stays left of where it grows
  const bool isHead = std::any_of(std::begin(kHeads), std::end(kHeads),
                                  [&](std::string_view start) { return picture.starts_with(start); });
  const float size = isHead ? kHead : kWithBody;
  head.SetPicture(picture);
  engine::Place& place = head.Object().Place();
  const engine::Vec2 min = place.OffsetMin(), max = place.OffsetMax();
  const float left = min.x + kStays * (max.x - min.x - size);
  place.SetOffsets({left, max.y - size}, {left + size, max.y});
}

}  // namespace game
