#pragma once

#include <vector>

#include "engine/base/values/Contains.h"
#include "game/core/services/EventManager.h"
#include "game/dressup/wardrobe/WardrobeProxy.h"
#include "game/player/saving/ProxyManager.h"

/// The saved data of the wardrobe, for the files that have its rules.
namespace game::WardrobeManager {

inline WardrobeData& Data() {
  return ProxyManager::Get<WardrobeProxy>()->Model();
}
inline void Save() {
  ProxyManager::Get<WardrobeProxy>()->Save();
}
inline void SaveRedDots() {
  Save();
  EventManager::Instance().NotifyEvent(EventId::WardrobeRedDotsChanged);
}
inline void SaveItems() {
  SaveRedDots();
  EventManager::Instance().NotifyEvent(EventId::WardrobeChanged);
}

inline void AddOnce(std::vector<int>& list, int value) {
  if (!engine::Contains(list, value)) list.push_back(value);
}

}  // namespace game::WardrobeManager
