#include "game/ui/flights/TrailEffectUI.h"

#include <algorithm>
#include <utility>

#include "game/player/rewards/RewardHelper.h"

namespace game {
namespace {

using engine::SceneObject;

void ShowMoney(Goal what, const SceneObject* from, const SceneObject* to, bool consume, TrailEffectUI::Done completion,
               bool sound) {
  MergeItemAnimation::Pieces pieces = consume ? TrailEffectUI::kPaid : TrailEffectUI::kWon;
  pieces.sound = sound;
  MergeItemAnimation::SplitAndFly(from, PictureOf(what), to, pieces, std::move(completion));
}

}  // namespace

void TrailEffectUI::ShowCoin(const SceneObject* from, const SceneObject* to, bool consume, Done completion,
                             bool sound) {
  ShowMoney(Goal::Coins, from, to, consume, std::move(completion), sound);
}

void TrailEffectUI::ShowDiamond(const SceneObject* from, const SceneObject* to, bool consume, Done completion,
                                bool sound) {
  ShowMoney(Goal::Diamonds, from, to, consume, std::move(completion), sound);
}

void TrailEffectUI::ShowLife(const SceneObject* from, const SceneObject* to, float seconds, Done completion) {
  MergeItemAnimation::MergeItemFreeFly(from, PictureOf(Goal::Lives), to, seconds, std::move(completion));
}

void TrailEffectUI::ShowSkinImage(const SceneObject* from, const SceneObject* to, const engine::Image& image,
                                  float seconds, Done completion) {
  MergeItemAnimation::MergeItemFreeFly(from, image.Sprite(), to, seconds, std::move(completion));
}

void TrailEffectUI::FlyReward(Goal what, const SceneObject* from, const Flight& flight, const Pieces& pieces,
                              const Special& special) {
  LandingPlace* place = LandingPlace::Find(what);
  if (place) place->BeginFlight();
  const auto reached = [=, goal = engine::Ref<LandingPlace>(place)](bool isLast) {
    if (isLast) flight.Land();
    if (isLast && goal) goal->EndFlight();
    // If the dialog of this counter has closed, the page below has the same counter
    const LandingPlace* shown = goal && goal->Object().ActiveInTree() ? goal.Get() : LandingPlace::Find(what);
    if (shown && (isLast || special.shakesEach > 0)) {
      ShakeIcon(shown->Object(), special.shakeSeconds, std::max(special.shakesEach, 1));
    }
    if (isLast && special.done) special.done();
  };
  MergeItemAnimation::SplitAndFly(from, special.picture ? special.picture : PictureOf(what),
                                  place ? &place->Object() : nullptr, reached, pieces);
}

void TrailEffectUI::FlyItem(const engine::Sprite* picture, const SceneObject* from, float seconds) {
  FlyReward(Goal::Items, from, {}, MergeItemAnimation::Straight(seconds), {.picture = picture});
}

void TrailEffectUI::FlyReward(const Reward& reward, const SceneObject* from, const Flight& flight,
                              const Pieces& money) {
  const Goal goal = GoalOf(reward.RewardType);
  if (goal == Goal::Items) return FlyItem(RewardHelper::GetRewardSpriteIcon(reward.ConfigId), from);
  FlyReward(goal, from, flight, money);
}

}  // namespace game
