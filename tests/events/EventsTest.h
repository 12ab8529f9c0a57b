#pragma once

#include <filesystem>
#include <string>

#include "engine/store/Preferences.h"
#include "engine/ui/graphics/Label.h"
#include "game/events/state/ActivityBoardProxy.h"
#include "game/events/state/CatFeedProxy.h"
#include "game/launch/scenes/SceneProcedures.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "launch/Road.h"

namespace game {

/// The whole game with a player who may take part in everything. In May 2025 the calendar has, from Friday to Tuesday:
/// spring on the 2nd, the cat on the 9th, snow on the 16th and the coin race on the 23rd.
class EventsTest : public RoadTest {
 protected:
  void SetUp() override {
    constexpr int kLevel = 12;
    Begin();
    GoHome();
    User().SetMergeLevel(kLevel);
  }

  /// Starts the game at that moment, "2025-05-15 12:00", and waits until the home page has told what it has to.
  void ComeHome(const std::string& time) {
    constexpr int kHour = 3600;
    Begin();
    engine::Preferences::Instance().SetInt("TotalGameTime", kHour);  // nothing comes up in the first minutes
    hands_->SetTime(time);
    ASSERT_TRUE(Sees("ThreeMatchBtn"));
    WaitForCurtain();
    hands_->Wait(2);
  }
  /// The machine stops now: what has not reached the disk is lost.
  void KillAndComeHome(const std::string& time) {
    namespace fs = std::filesystem;
    const fs::path left = kept_.Path() / "left";
    fs::remove_all(left);
    fs::copy(data_.Path(), left, fs::copy_options::recursive);
    hands_.reset();
    app_.reset();
    for (const auto& entry : fs::directory_iterator(data_.Path())) fs::remove_all(entry.path());
    fs::copy(left, data_.Path(), fs::copy_options::recursive);
    ComeHome(time);
  }
  /// While the game runs.
  void LetItBe(const std::string& time) {
    hands_->SetTime(time);
    hands_->Wait(3);
  }

  static bool Shows(const std::string& object) { return !engine::LookFor(object).empty(); }
  static std::string TextOf(const std::string& object) {
    return engine::LookFor(object).at(0).object->Get<engine::Label>()->Text();
  }
  void Tap(const std::string& object) {
    hands_->Await(object);
    hands_->Tap(object);
    hands_->Wait(0.6);
  }

 private:
  TempFolder kept_;
};

}  // namespace game
