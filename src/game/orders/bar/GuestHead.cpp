#include "game/orders/bar/GuestHead.h"

#include <algorithm>

#include "engine/anim/LivePictures.h"

namespace game {
namespace {

/// In the names of pictures that are nothing but a head; in all others it takes up the upper half.
constexpr std::string_view kHeads[] = {"1f466", "1f467", "1f471",     "1f474",    "1f475",
                                       "1f9d3", "1f9d4", "200d-1f9b", "crop=head"};

}  // namespace

void ShowGuest(engine::SceneObject& head, const std::string& picture) {
  constexpr float kHead = 50, kWithBody = 74;
  constexpr float kStays = 0.2f;  // part of the width that stays left of where it grows
  const bool isHead = std::any_of(std::begin(kHeads), std::end(kHeads),
                                  [&](std::string_view mark) { return picture.find(mark) != picture.npos; });
  const float size = isHead ? kHead : kWithBody;
  engine::ShowPicture(head, picture);
  engine::Place& place = head.Place();
  const engine::Vec2 min = place.OffsetMin(), max = place.OffsetMax();
  const float left = min.x + kStays * (max.x - min.x - size);
  place.SetOffsets({left, max.y - size}, {left + size, max.y});
}

}  // namespace game
