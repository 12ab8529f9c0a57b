#pragma once

#include "game/ui/flights/TrailEffectUI.h"

/// Flights that tell whether they began. Without a goal nothing flies: money and lives then call `completion` at once.
namespace game::EffectMoveManager {

using TrailEffectUI::Done;

bool ShowCoinAnimation(const engine::SceneObject* from, const engine::SceneObject* to, bool consume,
                       Done completion = {}, bool sound = true);
bool ShowDiamondAnimation(const engine::SceneObject* from, const engine::SceneObject* to, bool consume,
                          Done completion = {}, bool sound = true);
bool ShowLiveAnimation(const engine::SceneObject* from, const engine::SceneObject* to, float seconds,
                       Done completion = {});
/// Flies a booster to the way to the levels, if the home page shows it.
bool ShowBoosterAnim(const engine::SceneObject* from, float seconds, const engine::Sprite* picture,
                     Done completion = {});

}  // namespace game::EffectMoveManager
