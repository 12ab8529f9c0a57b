/*
 * Starts the whole game for each test and brings it to a known state before the body runs. The
 * constructor does this in a fixed order: collect complaints, start, turn to the page, rehearse,
 * then hook in. Tests act through hands_, which also moves time forward, and read the results from
 * the world or from the lists here.
 */
#pragma once

#include <gmock/gmock.h>

#include <string>
#include <vector>

#include "engine/app/App.h"
#include "engine/app/Hands.h"
#include "engine/scene/World.h"
#include "engine/ui/graphics/Label.h"
#include "game/Start.h"
#include "game/core/services/EventManager.h"
#include "game/gallery/Rehearsal.h"
#include "game/player/PlayerHooks.h"
#include "game/ui/UGuiForm.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "player/Belongings.h"
#include "support/Complaints.h"
#include "support/Folders.h"
#include "support/TestOptions.h"

namespace game {

/// The game with all of its content, at the gallery page that lists the forms and shows the counters.
class FormsTest : public testing::Test {
 protected:
  explicit FormsTest(const std::filesystem::path& content = GameContent()) : app_(Options(content)) {
    // Comes before the start, so that complaints about starting are noted too.
    NoteComplaints(complaints_);
    Start(app_);
    hands_.Step(2);
    hands_.Tap("Previous");
    bool ready = false;
    Rehearsal::Begin([&] { ready = true; });
    // The rehearsal ends by callback some steps later. The limit turns one that never ends into a
    // failure instead of a hang.
    for (int step = 0; step < 500 && !ready; ++step) hands_.Step();
    EXPECT_TRUE(ready);
    // Set after the rehearsal, so things_ holds only gifts from here on.
    PlayerHooks::Instance().AddOrderReward = [this](const ItemGift& gift) { things_.push_back(gift.configId); };
    hands_.Wait(0.1);
  }

  // The text on the screen, which may lag behind the coins the player owns while a reward is
  // flying.
  std::string ShownCoins() {
    return engine::World::Instance().FindByName("Coin")->Find("Text")->Get<engine::Label>()->Text();
  }

  // Declared before app_ and therefore destroyed after it, so the lists outlive the game that
  // writes to them.
  std::vector<std::string> complaints_, things_;
  engine::App app_;
  engine::Hands hands_{app_};

 private:
  static engine::Options Options(const std::filesystem::path& content) {
    engine::Options options = TestOptions(content);
    options.form = "gallery";
    return options;
  }
};

}  // namespace game
