#pragma once

#include <string>

namespace engine {
class Sprite;
}

namespace game {

/// Ids of the sprite atlases.
namespace AtlasID {

constexpr int AtlaMain = 40000, AtlasStore = 40001, AtlasTaskListIcon = 40002, AtlasLuckySpinIcon = 40004,
              AtlasFantasyPass = 40005, AtlasDirsystem = 40006, AtlasHomeUI = 40007, Notepad = 40008, MergeItem = 40009,
              MergeOrder = 40010, MergeCurrency = 40011, MergeCollection = 40012, MergeLevel = 40013, MergeTips = 40014,
              FashionIcon = 40015, CatActivity = 40016, BoardItems = 40020;

}  // namespace AtlasID

namespace SpriteAtlasManager {

/// Looks for the sprite in the atlas, then among all other pictures. Returns nullptr if the atlas or the name is
/// unknown.
const engine::Sprite* GetSprite(int atlasId, const std::string& name);

}  // namespace SpriteAtlasManager
}  // namespace game
