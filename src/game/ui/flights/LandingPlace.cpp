#include "game/ui/flights/LandingPlace.h"

#include <algorithm>
#include <iterator>

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/base/run/PerRun.h"
#include "engine/draw/Sprite.h"
#include "framework/forms/UIForm.h"

namespace game {
namespace {

constexpr const char* kPictures[] = {"energy", "coin", "gem", "life"};

engine::PerRun<std::vector<LandingPlace*>> shown;

}  // namespace

Goal GoalOf(RewardType type) {
  constexpr Goal kGoals[] = {Goal::Energy, Goal::Coins, Goal::Diamonds, Goal::Items};
  return kGoals[static_cast<size_t>(type)];
}

Goal GoalOf(Counter counter) {
  constexpr Goal kGoals[] = {Goal::Energy, Goal::Coins, Goal::Diamonds, Goal::Lives};
  return kGoals[static_cast<size_t>(counter)];
}

const engine::Sprite* PictureOf(Goal goal) {
  const size_t index = static_cast<size_t>(goal);
  return index < std::size(kPictures) ? engine::Pictures::Instance().Find(kPictures[index]) : nullptr;
}

LandingPlace* LandingPlace::Find(Goal goal) {
  const auto found = std::find_if(shown->rbegin(), shown->rend(), [=](auto* place) { return place->goal_ == goal; });
  return found == shown->rend() ? nullptr : *found;
}

void LandingPlace::BeginFlight() {
  if (++expected_ == 1) Expecting(true);
}

void LandingPlace::EndFlight() {
  if (--expected_ == 0) Expecting(false);
}

void LandingPlace::OnEnabled() {
  shown->push_back(this);
}

void LandingPlace::OnDisabled() {
  std::erase(*shown, this);
}

void ShakeIcon(engine::SceneObject& icon, float seconds, int shakes) {
  constexpr float kOnForms = 5, kBesideTheBoard = 1.7f;
  engine::Tweens::CompleteAll(icon);
  for (int i = 0; i < shakes; ++i) {
    engine::Tween(icon).Shake(seconds, icon.GetAbove<framework::UIForm>() ? kOnForms : kBesideTheBoard);
  }
}

}  // namespace game
