#pragma once

#include <gmock/gmock.h>

#include "engine/base/run/Clock.h"
#include "framework/FrameworkFixture.h"
#include "framework/outside/Outside.h"
#include "framework/outside/script/Script.h"
#include "game/ads/JLAdManager.h"

/// A game whose ad service only answers when the test tells it to, in any order.
class AdsTest : public FrameworkTest {
 protected:
  AdsTest() {
    for (const char* question : {"Ads.load", "Ads.show"})
      Script().Always(question, {framework::Outcome::Kind::NoAnswer});
    Manager().Init();
    Step();
  }

  static game::JLAdManager& Manager() { return game::JLAdManager::Instance(); }
  static framework::Ads& Service() { return framework::Outside::Instance().Ads(); }
  static framework::Script& Script() { return framework::Script::Instance(); }
  static framework::Recorder& Records() { return framework::Recorder::Instance(); }

  /// Ends the search for an ad with this outcome, whoever started it.
  void Find(const framework::AdUnit& unit, framework::Outcome outcome = {}) {
    Script().Plan("Ads.load", std::move(outcome));
    Service().Load(unit);
    Step();
  }
  void Wait(double seconds) {
    engine::Clock::Instance().BeginStep(0, seconds);
    Step();
  }
  /// Waits first, because records are sent one at a time.
  const framework::Recorder::Call* LastRecord(const char* name) {
    Step(200);
    return Records().Last("Host", name);
  }

  const framework::AdUnit rewarded_ = game::AdsTuKey::kReward;
};
