#pragma once

#include "engine/draw/Sprite.h"
#include "game/data/FindRow.h"
#include "game/data/rows/BoardRows.h"

namespace game {

/// Some of the rewards by their numbers on the server. Lollipops sweep a row, switches a column.
enum class PurchaseSuccessItemType {
  Diamonds = 2,
  Coins,
  Lollipop,
  Bomb,
  Switch,
  ColorBomb,
  MagicWand,
  MoreSteps = 13,
  FreeLives = 101,
  TimedLollipop,
  TimedBomb,
  TimedColorBomb,
  TimedSteps = 106
};

inline const engine::Sprite* PictureOf(PurchaseSuccessItemType item) {
  const DRItem* row = FindRow<DRItem>(static_cast<int>(item));
  return row ? engine::Pictures::Instance().Find(row->IconM) : nullptr;
}

}  // namespace game
