#pragma once

#include <functional>

#include "engine/scene/SceneObject.h"
#include "game/player/rewards/Flight.h"
#include "game/ui/flights/LandingPlace.h"

/// Shows how something flies to its place, without giving the player anything. `done` is always called once: at once if
/// `from` or the goal is missing, and also if the flight is cut short. Flights don't follow objects that move.
namespace game::TrailEffectUI {

using Done = std::function<void()>;

/// Flies several pieces of that kind.
void Show(Goal what, const engine::SceneObject* from, const engine::SceneObject* to, Done done = {}, bool sound = true);
/// Flies a single picture.
void ShowPicture(const engine::Sprite* picture, const engine::SceneObject* from, const engine::SceneObject* to,
                 Done done = {});

/// Flies to where the player keeps such rewards, if that is on the screen. The counter rises with every piece that
/// lands:
///
///     TrailEffectUI::FlyReward(Goal::Coins, button, Grant(reward));
///
/// `picture` is for items of the board.
void FlyReward(Goal what, const engine::SceneObject* from, const Flight& flight, Done done = {},
               const engine::Sprite* picture = nullptr);
void FlyReward(const RewardDialogItemData& reward, const engine::SceneObject* from, const Flight& flight);

}  // namespace game::TrailEffectUI
