/*
 * An atlas is just a prefix here: its file name without extension, a slash and the sprite's name
 * form the first key, the bare name the second.
 */
#include "game/core/assets/SpriteAtlasManager.h"

#include "engine/draw/Sprite.h"
#include "game/core/assets/AssetTable.h"

namespace game {

const engine::Sprite* SpriteAtlasManager::GetSprite(int atlasId, const std::string& name) {
  const AssetInfo* atlas = AssetTable::Instance().AssetInfoByAssetID(atlasId);
  if (!atlas) return nullptr;
  engine::Pictures& pictures = engine::Pictures::Instance();
  const engine::Sprite* sprite = pictures.Find(atlas->nameWithoutExtension + "/" + name);
  return sprite ? sprite : pictures.Find(name);
}

}  // namespace game
