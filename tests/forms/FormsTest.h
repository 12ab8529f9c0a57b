#pragma once

#include <gmock/gmock.h>

#include <filesystem>
#include <string>
#include <vector>

#include "engine/app/App.h"
#include "engine/app/Hands.h"
#include "engine/base/run/Log.h"
#include "engine/scene/World.h"
#include "engine/ui/graphics/Label.h"
#include "game/Start.h"
#include "game/core/services/EventManager.h"
#include "game/gallery/Rehearsal.h"
#include "game/player/Neighbours.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UGuiForm.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {

/// The game with all its content, at the gallery's page of forms, which shows the counters.
class FormsTest : public testing::Test {
 protected:
  FormsTest() {
    engine::Log::Instance().Listeners.Add([this](const std::string& text, const std::string&, engine::LogType type) {
      if (type != engine::LogType::Log) complaints_.push_back(text);
    });
    Start(app_);
    hands_.Step(2);
    hands_.Tap("Previous");
    bool ready = false;
    Rehearsal::Begin([&] { ready = true; });
    for (int step = 0; step < 500 && !ready; ++step) hands_.Step();
    EXPECT_TRUE(ready);
    Neighbours::Instance().AddOrderReward = [this](const ItemGift& gift) { things_.push_back(gift.configId); };
    hands_.Wait(0.1);
  }

  static int Coins() { return ProxyManager::Get<UserProxy>()->Model().CoinCount; }
  std::string ShownCoins() {
    return engine::World::Instance().FindByName("Coin")->Find("Text")->Get<engine::Label>()->Text();
  }

  std::vector<std::string> complaints_, things_;
  engine::App app_{Options()};
  engine::Hands hands_{app_};

 private:
  static engine::Options Options() {
    engine::Options options;
    options.headless = true;
    options.data.clear();
    options.content = std::filesystem::path(BUILD_FOLDER) / "../content";
    options.form = "gallery";
    return options;
  }
};

}  // namespace game
