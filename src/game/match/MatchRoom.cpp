// Three-match levels. levels/ keeps the player's progress, installs packs of levels and adjusts them to the player.
// play/rules is the board: it takes a level and a seed, moves each piece as soon as it can, and needs no screen, so a
// test plays thousands of games in seconds. LevelRecord has the score for each star. LevelRun is one play of a level.
// It is saved with every move, and continues from there whatever happens. play/screen shows it, and LevelLesson there
// explains each rule when the player first meets it. lives/ refills lives, and LevelStake charges for a level, once,
// however it ends. boosters/ counts the player's boosters. dialogs/ and prizes/ have what surrounds a level, and
// LevelDialogs.h has the data that the dialogs are opened with. widgets/ has small parts for pages of levels.

#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/match/boosters/BoosterHelper.h"
#include "game/match/dialogs/CandyLossDialog.h"
#include "game/match/dialogs/CandyStartDialog.h"
#include "game/match/dialogs/ConsecutiveFailPropDialog.h"
#include "game/match/dialogs/MagicWandGuideDialog.h"
#include "game/match/dialogs/MoreStepWatchAdDialog.h"
#include "game/match/dialogs/QuitGameDialog.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/match/lives/LevelStake.h"
#include "game/match/lives/LiveCDManager.h"
#include "game/match/lives/RefillLiveDialog.h"
#include "game/match/prizes/ConsecutiveSucsDetailDialog.h"
#include "game/match/prizes/HardLevelRewardDialog.h"
#include "game/match/prizes/LuckySpinDialog.h"
#include "game/player/PlayerHooks.h"
#include "game/ui/HomeEntries.h"

namespace game {
namespace {

// Lets other rooms give lives and boosters, and read or set the level.
void FillHooks() {
  PlayerHooks& hooks = PlayerHooks::Instance();
  hooks.AddBooster = [](int booster, int count, const std::string& source) {
    BoosterHelper::AddAmount(static_cast<CandyBoosterType>(booster), count, source);
  };
  hooks.AddTimedBooster = [](int booster, int seconds) {
    BoosterHelper::AddTimelimitBoardBooster(static_cast<CandyBoosterType>(booster), seconds);
  };
  hooks.BoosterAmount = [](int booster) {
    return BoosterHelper::GetBoosterCount(static_cast<CandyBoosterType>(booster));
  };
  hooks.AddFreeLives = [](int seconds) { LiveCDManager::Instance().StartLifeNotConsumeCountDown(seconds); };
  hooks.FreeLivesLeft = [] { return static_cast<int>(LiveCDManager::Instance().GetNoConsumeTime()); };
  hooks.MatchLevel = PuzzleMatchManager::CurrentLevel;
  hooks.SetMatchLevel = PuzzleMatchManager::SetCurrentLevel;
}

}  // namespace
}  // namespace game

void game::Rooms::Match() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<RefillLiveDialog>();
  forms.Add<CandyStartDialog>();
  forms.Add<CandyLossDialog>();
  forms.Add<QuitGameDialog>();
  forms.Add<MoreStepWatchAdDialog>();
  forms.Add<MagicWandGuideDialog>();
  forms.Add<ConsecutiveFailPropDialog>();
  forms.Add<ConsecutiveSucsDetailDialog>();
  forms.Add<LuckySpinDialog>();
  forms.Add<HardLevelRewardDialog>();
  forms.Add<HardLevelSimpleRewardDialog>();
  FillHooks();
  HomeEntries::Register("LevelEntry", {.open = LevelStake::EnterLevels});
  Moments& moments = Moments::Instance();
  moments.Register("LiveCDManager::CheckCountDownData", [] { LiveCDManager::Instance().CheckCountDownData(); });
  moments.Register("LevelStake::CheckThreeMatchGameFail", [] { LevelStake::CheckThreeMatchGameFail(); });
}
