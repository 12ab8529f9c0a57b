#pragma once

#include <string>

#include "engine/base/files/Files.h"
#include "engine/base/text/Json.h"
#include "engine/ui/graphics/Label.h"
#include "game/player/profile/UserProxy.h"
#include "game/scenes/SceneProcedures.h"
#include "launch/Road.h"
#include "player/Belongings.h"
#include "support/LinkedContent.h"

namespace game {

/// The whole game with a player who can take part in everything. The events that a test asks for run from Friday, 16
/// May 2025, to the end of Monday, and are announced the day before.
class EventsTest : public RoadTest {
 protected:
  static constexpr auto kWednesday = "2025-05-14 12:00", kThursday = "2025-05-15 12:00", kFriday = "2025-05-16 12:00",
                        kSunday = "2025-05-18 12:00", kTuesday = "2025-05-20 12:00";

  void SetUp() override {
    constexpr int kLevel = 12;
    content_ = linked_.Path();
    Begin();
    GoHome();
    User().SetMergeLevel(kLevel);
  }

  /// Takes effect with the next start. Each run of an event has its own id. `minutes` makes the events last so long
  /// from when the player meets them.
  void Deliver(const std::vector<std::string>& events, int firstId = 800, const std::string& minutes = "") const {
    engine::Json list = engine::Json::array();
    for (const std::string& name : events) {
      list.push_back({{"Id", firstId + static_cast<int>(list.size())},
                      {"Name", name},
                      {"Mode", minutes.empty() ? 2 : 1},
                      {"Params", minutes.empty() ? "2025/5/16-2025/5/20" : minutes},
                      {"ForecastMins", 1440}});
    }
    const engine::Json calendar{{"ActivityList", std::move(list)}};
    const engine::Json remote{{"parameters", {{"activity_control_config", calendar.dump()}}}};
    engine::WritableFolder(linked_).Write("remote.json", remote.dump());
  }
  /// Starts the game at this time and waits until the home page has shown its news.
  void ComeHome(const std::string& time) {
    Begin();
    SilenceNews("ActivityManager::UpdateProcess");
    hands_->SetTime(time);
    ASSERT_TRUE(Sees("ThreeMatchBtn"));
    WaitForCurtain();
    hands_->Wait(2);
  }
  /// Lets the game run on until then.
  void LetItBe(const std::string& time) {
    hands_->SetTime(time);
    hands_->Wait(3);
  }

  static bool Shows(const std::string& object) { return !engine::FindVisible(object).empty(); }
  static std::string TextOf(const std::string& object) {
    const auto found = engine::FindVisible(object);
    return found.empty() ? "nothing" : found[0].object->Get<engine::Label>()->Text();
  }
  void Tap(const std::string& object) {
    hands_->Await(object);
    hands_->Wait(0.3);  // its dialog may still be opening
    hands_->Tap(object);
    hands_->Wait(0.8);
  }

 private:
  LinkedContent linked_;
};

}  // namespace game
