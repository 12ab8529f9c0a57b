#include "game/ui/flights/LandingPlace.h"

#include <algorithm>
#include <iterator>

#include "engine/anim/Motions.h"
#include "engine/anim/Tweens.h"
#include "engine/base/run/PerRun.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Group.h"
#include "engine/ui/Pointer.h"
#include "game/ui/flights/FlyPictures.h"

namespace game {
namespace {

constexpr const char* kPictures[] = {"energy", "coin", "gem", "life"};

engine::PerRun<std::vector<LandingPlace*>> shown;

bool LiesOnTop(const engine::SceneObject& object) {
  const engine::SceneObject* top = engine::Pointer::TopOn(object);
  return !top || top->IsWithin(object);
}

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
  if (++expected_ > 1) return;
  Expecting(true);
  if (!counter_ || counter_->Get<engine::Canvas>()) return;
  // A counter under a dialog is raised above it, but must not catch the taps that are meant for the dialog
  counter_->GetOrAdd<engine::Group>().SetCatchesPointer(LiesOnTop(*counter_));
  raised_ = &counter_->Add<engine::Canvas>(FlightOrder() - 1);
}

void LandingPlace::EndFlight() {
  if (Object().ActiveInTree()) ShakeIcon(Object());
  if (--expected_ > 0) return;
  RestoreLayer();
  Expecting(false);
}

void LandingPlace::RestoreLayer() {
  if (!raised_) return;
  raised_->Remove();
  counter_->Get<engine::Group>()->SetCatchesPointer(true);
}

void LandingPlace::OnEnabled() {
  shown->push_back(this);
}

void LandingPlace::OnDisabled() {
  std::erase(*shown, this);
}

void ShakeIcon(engine::SceneObject& icon) {
  engine::Tweens::CompleteAll(icon);
  engine::Motions::Play(icon, "counterBump");
}

}  // namespace game
