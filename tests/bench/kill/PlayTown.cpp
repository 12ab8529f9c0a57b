// A player who pays tasks, chooses looks and plays levels of three in a row, for kill.py.
//   play-town play FOLDER     plays on forever; each step notes what the player has
//   play-town state FOLDER    starts the game again and prints which of these steps it is at

#include <algorithm>
#include <random>

#include "WatchedGame.h"
#include "engine/app/Hands.h"
#include "engine/app/VisibleObject.h"
#include "engine/base/text/Format.h"
#include "game/debug/bot/AutoRunGame.h"
#include "game/debug/bot/CurrentScreen.h"
#include "game/match/lives/LevelStake.h"
#include "game/match/play/LevelRun.h"
#include "game/match/play/rules/SwapIdeas.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

// The bot serves guests and does tasks. Whenever it comes home, a level is played for a while.
class Townsman {
 public:
  void Play(engine::App& app) {
    constexpr int kSteps = 300, kSwaps = 8;
    SendBot(true);
    for (int i = 0; i < kSteps || !CurrentScreen::IsHome(); ++i) app.Step();
    SendBot(false);
    if (!LevelStake::MayPlay()) User().AddLive(UserModel::MAX_LIVE_POINT);
    LevelStake::EnterLevels();
    engine::Hands hands(app);
    for (int i = 0; i < kSwaps; ++i) Swap(hands);
  }

 private:
  static void SendBot(bool runs) {
    AutoRunGame& bot = AutoRunGame::Instance();
    bot.SetRunParameter({.IgnoreStory = true, .IgnoreDebugLog = true, .TimeScale = 20});
    if (bot.IsRunning() != runs) bot.SwitchRun();
  }
  static void Swap(engine::Hands& hands) {
    constexpr double kFall = 1.5;
    hands.Wait(kFall);
    // When out of moves, give up and try again
    for (const char* way : {"NormalBtn", "PlayBtn", "DismissBtn", "AgainBtn"}) {
      if (!engine::FindVisible(way).empty()) return TryTo(hands, [&] { hands.Tap(way); });
    }
    const auto& level = ProxyManager::Get<LevelRunProxy>()->Model().level;
    if (!level) return;
    const std::vector<SwapIdea> ideas = FindSwaps(*level);
    if (ideas.empty()) return;
    const auto best = std::max_element(ideas.begin(), ideas.end(), [](auto& a, auto& b) { return a.worth < b.worth; });
    TryTo(hands, [&] { hands.Drag(NameOf(best->from), NameOf(best->to)); });
  }
  static std::string NameOf(Square at) { return engine::Format("Cells/Square{0}_{1}", at.x, at.y); }
  template <class F>
  static void TryTo(engine::Hands& hands, F&& act) {
    try {
      act();
    } catch (const engine::PlayError&) {
      hands.Back();  // something else is in the way
    }
  }
};

}  // namespace
}  // namespace game

int main(int count, char** words) {
  game::Townsman townsman;
  return game::RunWatched(count, words, [&](engine::App& app) { townsman.Play(app); });
}
