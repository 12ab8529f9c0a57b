#pragma once

#include <string>

#include "game/core/assets/AssetUtility.h"
#include "game/core/assets/SpriteAtlasManager.h"

/// Pictures of packs.
namespace game::CommonPackerUtils {

inline std::string GetABSpriteFullName(const std::string& name) {
  return "CommonPacker/" + name;
}

/// Looks among the pictures that only packs have, then in the main atlas. Returns nullptr if neither has it.
inline const engine::Sprite* GetSprite(const std::string& name) {
  const engine::Sprite* own = AssetUtility::LoadSpriteSync(GetABSpriteFullName(name));
  return own ? own : SpriteAtlasManager::GetSprite(AtlasID::AtlaMain, name);
}

}  // namespace game::CommonPackerUtils
