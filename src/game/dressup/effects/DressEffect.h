#pragma once

namespace game {

/// What sparkles, by what it marks.
enum class DressEffect { None, Person, Part, Small, Hair, Face, Eye, Lip, Bag, Necklace, Tie, Room };

}  // namespace game
