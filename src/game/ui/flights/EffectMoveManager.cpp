#include "game/ui/flights/EffectMoveManager.h"

#include <utility>

#include "game/ui/HomePage.h"

namespace game {

bool EffectMoveManager::ShowCoinAnimation(const engine::SceneObject* from, const engine::SceneObject* to, bool consume,
                                          Done completion, bool sound) {
  TrailEffectUI::ShowCoin(from, to, consume, std::move(completion), sound);
  return to != nullptr;
}

bool EffectMoveManager::ShowDiamondAnimation(const engine::SceneObject* from, const engine::SceneObject* to,
                                             bool consume, Done completion, bool sound) {
  TrailEffectUI::ShowDiamond(from, to, consume, std::move(completion), sound);
  return to != nullptr;
}

bool EffectMoveManager::ShowLiveAnimation(const engine::SceneObject* from, const engine::SceneObject* to, float seconds,
                                          Done completion) {
  TrailEffectUI::ShowLife(from, to, seconds, std::move(completion));
  return to != nullptr;
}

bool EffectMoveManager::ShowBoosterAnim(const engine::SceneObject* from, float seconds, const engine::Sprite* picture,
                                        Done completion) {
  const HomePage* page = HomePage::Find();
  const engine::SceneObject* levels = page ? page->Object().FindInChildren("LevelEntry") : nullptr;
  if (!from || !levels || !levels->ActiveInTree()) return false;
  MergeItemAnimation::SplitAndFly(from, picture, levels, MergeItemAnimation::Straight(seconds), std::move(completion));
  return true;
}

}  // namespace game
