#pragma once

namespace game {

/// Guides that point at something on a page. A higher one takes the place of a lower one.
enum class UIGuideType {
  None,
  Main,
  Power,
  GiftPack,
  StarterPack,
  Wheel,
  Fashion,
  Collection,
  MainForce,
  DressUp,
  LevelPass,
  Wardrobe,
  Event
};

}  // namespace game
