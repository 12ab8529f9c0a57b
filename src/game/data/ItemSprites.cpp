#include "game/data/ItemSprites.h"

#include "game/core/assets/AssetUtility.h"
#include "game/data/rows/BoardRows.h"

namespace game {
namespace {

const engine::Sprite* ItemSprite(const std::string& name) {
  return name.empty() ? nullptr : AssetUtility::LoadSpriteSync("item/" + name);
}

}  // namespace

const engine::Sprite* GetItemBoardSprite(const DRMergeItem* row) {
  return row ? ItemSprite(row->IconId) : nullptr;
}

const engine::Sprite* GetItemUISprite(const DRMergeItem* row) {
  return row ? ItemSprite(row->UIIconId) : nullptr;
}

}  // namespace game
