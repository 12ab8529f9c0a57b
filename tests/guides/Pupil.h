#pragma once

#include <string>
#include <vector>

#include "engine/anim/ContentFile.h"
#include "engine/store/Store.h"
#include "game/guides/home/FirstTasks.h"
#include "game/ui/flights/FlightLayer.h"
#include "guides/Shown.h"
#include "launch/Road.h"

namespace game {

/// Marks all guides at the counter as finished, except the one with this name.
inline void LeaveOnly(const std::string& name) {
  GuideBook book;
  engine::ReadContent("guides/counter.json", [&](const auto& json) { engine::JsonReader().Read(json, book); });
  for (const GuideChain& chain : book.chains) {
    for (const GuideStep& step : chain.steps) GuideFlags::SetFinished(step.key, chain.name != name);
  }
}

/// A new player who does exactly what the guides show.
class Pupil : public RoadTest {
 protected:
  using Keys = std::vector<std::string>;

  Pupil() { guided_ = true; }

  /// Begins at home, with a player who has never been at the counter but knows the home page.
  void BeginAnew() {
    if (home_.empty()) {
      Begin();
      GoHome();
      FirstTasks::Finish();
      hands_->Wait(1);
      app_.reset();
      home_ = TakeFiles(data_);
    }
    BeginFrom(home_);
  }
  /// Starts again without what was still on its way to the disk.
  void KillAndRestart() { BeginFrom(TakeFiles(data_)); }

  void DoAsShown() {
    const std::vector<std::string> spots = shown::Spots();
    spots.size() > 1 ? hands_->Drag(spots[0], spots[1]) : hands_->Tap(spots.front());
  }

  /// Follows the guides for at most so many taps. Returns the steps.
  Keys Follow(int taps = 20) {
    constexpr double kPause = 3, kReads = 0.8;
    Keys keys;
    for (; taps > 0 && StepUntil([] { return !shown::Step().empty(); }, kPause); --taps) {
      const std::string key = shown::Step();
      EXPECT_FALSE(ArePicturesFlying()) << key << " covers what he just got";
      if (keys.empty() || keys.back() != key) keys.push_back(key);
      hands_->Wait(kReads);
      shown::Keep(*hands_, key);
      DoAsShown();
      StepUntil([&] { return shown::Step() != key; }, kReads);
    }
    return keys;
  }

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
