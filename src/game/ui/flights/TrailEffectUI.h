#pragma once

#include <functional>

#include "engine/ui/graphics/Image.h"
#include "game/player/rewards/Flight.h"
#include "game/ui/flights/LandingPlace.h"
#include "game/ui/flights/MergeItemAnimation.h"

/// Shows how money and rewards fly to their place, by the rules of MergeItemAnimation.
namespace game::TrailEffectUI {

using MergeItemAnimation::Pieces;
using Done = std::function<void()>;

/// Something that the player pays, and something they have won.
inline constexpr Pieces kPaid{.seconds = 0.4f}, kWon{.seconds = 0.9f}, kWonSilently{.seconds = 0.9f, .sound = false};

/// `consume` tells whether the player pays them.
void ShowCoin(const engine::SceneObject* from, const engine::SceneObject* to, bool consume, Done completion = {},
              bool sound = true);
void ShowDiamond(const engine::SceneObject* from, const engine::SceneObject* to, bool consume, Done completion = {},
                 bool sound = true);
void ShowLife(const engine::SceneObject* from, const engine::SceneObject* to, float seconds, Done completion = {});
void ShowSkinImage(const engine::SceneObject* from, const engine::SceneObject* to, const engine::Image& image,
                   float seconds, Done completion = {});

/// What differs from other rewards.
struct Special {
  const engine::Sprite* picture = nullptr;  ///< replaces the counter's own picture; items always need one
  float shakeSeconds = 0.5f;                ///< how long the counter's icon shakes when the last piece has arrived
  int shakesEach = 0;                       ///< how many times it shakes when any piece arrives, if not only at the end
  Done done;
};
/// Flies to where the player keeps such rewards, if that is on the screen. The counter goes up when the last piece has
/// arrived:
///
///     TrailEffectUI::FlyReward(Goal::Coins, button, Grant(reward));
void FlyReward(Goal what, const engine::SceneObject* from, const Flight& flight,
               const Pieces& pieces = MergeItemAnimation::kOneByOne, const Special& special = {});
/// Flies an item to where items for the board wait.
void FlyItem(const engine::Sprite* picture, const engine::SceneObject* from, float seconds = 0.8f);
/// Flies money in these pieces, or an item.
void FlyReward(const Reward& reward, const engine::SceneObject* from, const Flight& flight,
               const Pieces& money = MergeItemAnimation::kOneByOne);

}  // namespace game::TrailEffectUI
