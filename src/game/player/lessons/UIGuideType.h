#pragma once

namespace game {

/// Guides that point at something on a page. Later ones replace earlier ones.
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
  Wardrobe
};

}  // namespace game
