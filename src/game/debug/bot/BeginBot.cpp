#include "game/debug/bot/BeginBot.h"

#include <iostream>

#include "engine/app/App.h"
#include "game/core/testing/TestConfig.h"
#include "game/debug/bot/AutoRunGame.h"
#include "game/player/lessons/GuideFlags.h"

namespace game {

void BeginBot() {
  constexpr double kTimeScale = 20;
  engine::App& app = engine::App::Instance();
  GuideFlags::Block();
  AutoRunGame& bot = AutoRunGame::Instance();
  bot.SetRunParameter({.BuysNothing = app.Options().Setting("thrifty") != "0", .TimeScale = kTimeScale});
  bot.Finished.Add([&app] { app.Quit(); });
  bot.Stuck.Add([&app](const std::string& why) { app.Fail(why); });
  app.Quitting.Add([diary = &bot.Diary()] { std::cout << diary->Text(); });
  app.Quitting.Add([] {  // players who go on from here should not see them
    TestConfig::IsShowTaskDebugInfo.Set(false);
    TestConfig::IsShowOrderDebugInfo.Set(false);
  });
  bot.SwitchRun();
}

}  // namespace game
