#include "game/ads/ShowWhileAdLoaded.h"

#include <utility>

#include "engine/scene/Every.h"
#include "game/ads/JLAdManager.h"

namespace game {

engine::Routine ShowWhileAdLoaded(engine::SceneObject& button, std::vector<engine::SceneObject*> otherwise) {
  return engine::Every(1, [&button, otherwise = std::move(otherwise)] {
    const bool isReady = JLAdManager::Instance().HasCachedAds(ADType::Reward);
    button.SetActive(isReady);
    for (engine::SceneObject* one : otherwise) one->SetActive(!isReady);
  });
}

}  // namespace game
