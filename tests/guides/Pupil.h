#pragma once

#include <string>
#include <vector>

#include "engine/anim/ContentFile.h"
#include "engine/scene/World.h"
#include "game/player/lessons/UIGuideProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "guides/Shown.h"
#include "launch/Road.h"

namespace game {

/// Marks all guides at the counter as finished, except the one with this name.
inline void LeaveOnly(const std::string& name) {
  GuideBook book;
  engine::ReadContent("guides/counter.json", [&](const auto& json) { engine::JsonReader().Read(json, book); });
  for (const GuideChain& chain : book.chains) {
    for (const GuideStep& step : chain.steps) GuideFlags::SetGuideIsFinished(step.key, chain.name != name);
  }
}

/// Ends the guide that leads a new player to the tasks and to the counter.
inline void EndFirstGuide() {
  ProxyManager::Get<UIGuideProxy>()->SetMergeMainForceState(MergeUIMainForceGuideState::Complete);
}

/// Returns what steps need, for tests that make their own.
inline GuideStage StageAtCounter() {
  engine::World& world = engine::World::Instance();
  return {MergeGuideManager::Instance()->Object(), *world.FindByClass<MergeUI>(), *world.FindByClass<MergeBottomUI>()};
}

/// A player who does exactly what the guides show.
template <class Road>
class Follower : public Road {
 protected:
  using Keys = std::vector<std::string>;

  Follower() { this->guided_ = true; }

  void DoAsShown() {
    const std::vector<std::string> spots = shown::Spots();
    spots.size() > 1 ? this->hands_->Drag(spots[0], spots[1]) : this->hands_->Tap(spots.front());
  }

  /// Follows the guides for at most so many taps. Returns the steps.
  Keys Follow(int taps = 20) {
    constexpr double kPause = 3, kReads = 0.8;
    Keys keys;
    for (; taps > 0 && this->StepUntil([] { return !shown::Step().empty(); }, kPause); --taps) {
      const std::string key = shown::Step();
      if (keys.empty() || keys.back() != key) keys.push_back(key);
      this->hands_->Wait(kReads);
      shown::Keep(*this->hands_, key);
      if (shown::Step() != key) continue;
      DoAsShown();
      this->StepUntil([&] { return shown::Step() != key; }, kReads);
    }
    return keys;
  }
};

/// A new player at the counter.
class Pupil : public Follower<RoadTest> {
 protected:
  /// Begins at home, with a player who has never been at the counter but knows the home page.
  void BeginAnew() {
    if (home_.empty()) {
      Begin();
      GoHome();
      EndFirstGuide();
      ProxyManager::Get<UIGuideProxy>()->SetClickCollectGift();  // a guide at home would get in the way
      hands_->Wait(1);
      app_.reset();
      home_ = TakeFiles(data_);
    }
    BeginFrom(home_);
  }
  /// Starts again without what was still on its way to the disk.
  void KillAndRestart() { BeginFrom(TakeFiles(data_)); }

 private:
  void BeginFrom(const FilesByPath& saved) {
    hands_.reset();
    app_.reset();
    LayFiles(saved, data_);
    Begin();
    ASSERT_TRUE(StepUntil([this] { return CanReach("ThreeMatchBtn"); }));
  }

  FilesByPath home_;
};

}  // namespace game
