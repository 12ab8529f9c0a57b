#pragma once

#include <functional>

#include "engine/scene/SceneObject.h"
#include "game/player/rewards/Flight.h"
#include "game/ui/flights/LandingPlace.h"

/// Shows where something goes. Nothing is paid here, and `done` runs once in every case: at once where an end of the
/// way is missing, and also when the flight is cut short. Ends that move are not followed.
namespace game::TrailEffectUI {

using Done = std::function<void()>;

/// Some pieces of that kind.
void Show(Goal what, const engine::SceneObject* from, const engine::SceneObject* to, Done done = {}, bool sound = true);
/// One picture.
void ShowPicture(const engine::Sprite* picture, const engine::SceneObject* from, const engine::SceneObject* to,
                 Done done = {});

/// To where the player keeps it, if that is on the screen. The counter goes up with every piece that lands:
///
///     TrailEffectUI::FlyHome(Goal::Coins, button, Grant(reward));
///
/// `picture` is for things of the board.
void FlyHome(Goal what, const engine::SceneObject* from, const Flight& flight, Done done = {},
             const engine::Sprite* picture = nullptr);
void FlyHome(const RewardDialogItemData& reward, const engine::SceneObject* from, const Flight& flight);

}  // namespace game::TrailEffectUI
