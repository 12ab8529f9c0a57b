#include "game/events/board/EventCat.h"

#include <utility>
#include <vector>

#include "engine/anim/person/Rig.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Text.h"
#include "game/data/FindRow.h"
#include "game/data/SoundExtension.h"
#include "game/data/rows/EventRows.h"
#include "game/events/state/CatFeedProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/flights/EffectManager.h"

namespace game {
namespace {

constexpr int kHungry = 1, kFed = 2;
constexpr auto kEnter = "enter", kClick = "click", kFeedback = "feedback", kExit = "exit", kIdle = "idle";

const CatFeedProxy& Feeding() {
  return *ProxyManager::Get<CatFeedProxy>();
}

std::string NameOf(int stage, const char* what) {
  return engine::Format("state{0}_{1}", stage, what);
}

void PlayCatSound(int stage) {
  constexpr int kHungrySound = 2043, kFedSound = 2044;
  SoundExtension::PlaySound(stage == kHungry ? kHungrySound : kFedSound);
}

}  // namespace

void EventCat::Load(engine::Skeleton& figure, int cat) {
  const std::vector<std::string> names = engine::Split(RequireRow<DRMergeCatResource>(cat).Spine, '/');
  figure.SetRig(engine::Rigs::Instance().Find("skeletons/" + names.at(0)));
  figure.SetSkin(names.at(1));
}

void EventCat::Greet(engine::Skeleton& figure, int stage) {
  figure.SetAnimation(NameOf(stage, kClick), false);
  figure.AddAnimation(NameOf(stage, kIdle), true);
}

void EventCat::Play(int stage, const char* what) const {
  Skeleton().SetAnimation(NameOf(stage, what), false);
}

void EventCat::PlayNext(int stage, const char* what) const {
  Skeleton().AddAnimation(NameOf(stage, what), false);
}

void EventCat::Rest(int stage) {
  Skeleton().AddAnimation(NameOf(stage, kIdle), true);
  lastCatSubindex_ = stage;
}

void EventCat::OnCatFeedEnterSwitchCat() {
  spinePlayEndNeedSwitchCat_ = false;
  const int cat = Feeding().GetCurShowCat(), stage = Feeding().GetCatShowSubIndex();
  if (std::exchange(curShowCatIndex_, cat) != cat) {
    Load(Skeleton(), cat);
    Skeleton().Completed.Add(engine::On<&EventCat::OnCompleted>(this));
  }
  Play(stage, kEnter);
  PlayCatSound(stage);
  Rest(stage);
}

void EventCat::OnFeedEndCheckState() {
  const int stage = Feeding().GetCatShowSubIndex();
  EffectManager::ParticlesOn(Object(), "hearts").Play();
  Play(lastCatSubindex_, kFeedback);
  if (curShowCatIndex_ != Feeding().GetCurShowCat()) {
    spinePlayEndNeedSwitchCat_ = true;
    return PlayNext(kFed, kExit);
  }
  if (lastCatSubindex_ != stage) PlayNext(stage, kEnter);
  Rest(stage);
}

void EventCat::OnCompleted(const std::string& animation) {
  if (spinePlayEndNeedSwitchCat_ && animation.ends_with(kExit)) OnCatFeedEnterSwitchCat();
}

// A cat that is about to leave can't be stopped, or the next one would never come.
void EventCat::OnCatSpineGraphicButtonClick() {
  if (spinePlayEndNeedSwitchCat_) return;
  const int stage = Feeding().GetCatShowSubIndex();
  EffectManager::ParticlesOn(Object(), "hearts").Play();
  PlayCatSound(stage);
  Greet(Skeleton(), stage);
  lastCatSubindex_ = stage;
}

}  // namespace game
