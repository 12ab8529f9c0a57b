#include "game/ui/flights/TrailEffectUI.h"

#include <algorithm>

#include "engine/anim/Motions.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/flights/FlyPictures.h"

namespace game {
namespace {

constexpr float kItemSize = 56;
// In the order of Goal.
constexpr FlightSounds kSounds[] = {kBell, kBrass, kGlass, kBell, kWood};

PictureFlight Pieces(Goal what, const engine::SceneObject& from, const engine::SceneObject& to) {
  return {.picture = PictureOf(what),
          .from = from.Place().World(),
          .to = to.Place().World(),
          .pieces = static_cast<int>(engine::Motions::Number("coinFlight", "pieces")),
          .sounds = kSounds[static_cast<size_t>(what)]};
}

std::function<void(int)> AfterLast(TrailEffectUI::Done done) {
  return [done = std::move(done)](int stillFlying) {
    if (stillFlying == 0 && done) done();
  };
}

}  // namespace

void TrailEffectUI::Show(Goal what, const engine::SceneObject* from, const engine::SceneObject* to, Done done,
                         bool sound) {
  if (!from || !to) return AfterLast(std::move(done))(0);
  PictureFlight flight = Pieces(what, *from, *to);
  if (!sound) flight.sounds = kSilent;
  FlyPictures(flight, AfterLast(std::move(done)));
}

void TrailEffectUI::ShowPicture(const engine::Sprite* picture, const engine::SceneObject* from,
                                const engine::SceneObject* to, Done done) {
  if (!from || !to) return AfterLast(std::move(done))(0);
  FlyPictures({.picture = picture,
               .from = from->Place().World(),
               .to = to->Place().World(),
               .size = kItemSize,
               .sounds = kWood},
              AfterLast(std::move(done)));
}

void TrailEffectUI::FlyReward(Goal what, const engine::SceneObject* from, const Flight& flight, Done done,
                              const engine::Sprite* picture) {
  LandingPlace* place = LandingPlace::Find(what);
  if (!from || !place) {
    flight.Land();
    return AfterLast(std::move(done))(0);
  }
  PictureFlight pieces = Pieces(what, *from, place->Object());
  pieces.pieces = std::clamp(flight.Left(), 1, pieces.pieces);
  if (picture) {
    pieces.picture = picture;
    pieces.pieces = 1;
    pieces.size = kItemSize;
  }
  for (int i = 0; i < pieces.pieces; ++i) place->BeginFlight();
  FlyPictures(pieces, [=, goal = engine::Ref<LandingPlace>(place), last = AfterLast(std::move(done))](int stillFlying) {
    flight.LandPart(stillFlying);
    if (goal) goal->EndFlight();
    // If the dialog of this counter has closed, the page below has the same counter.
    LandingPlace* now = LandingPlace::Find(what);
    if (now && now != goal.Get()) ShakeIcon(now->Object());
    last(stillFlying);
  });
}

void TrailEffectUI::FlyReward(const RewardDialogItemData& reward, const engine::SceneObject* from,
                              const Flight& flight) {
  const Goal goal = GoalOf(reward.RewardType);
  FlyReward(goal, from, flight, {}, goal == Goal::Items ? RewardHelper::GetRewardSpriteIcon(reward.ConfigId) : nullptr);
}

}  // namespace game
