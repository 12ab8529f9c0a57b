// Levels of three in a row. levels/ remembers how far the player has come, installs packs of levels and fits them to
// him. play/rules is the board: it takes a drawn level and a seed, moves each piece as soon as it can, and needs no
// screen, so a test plays thousands of games in seconds. LevelRecord has the score for each star. LevelRun is the
// player's way through one: with each touch it is saved, and goes on from there whatever happens. play/screen shows it,
// and LevelLesson there tells each rule when it is first met. lives/ lets lives grow back; LevelStake says what a level
// costs, once, however it is left. boosters/ counts what helps, dialogs/ and prizes/ are what stands around a level:
// what they are opened with is in LevelDialogs.h.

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
#include "game/match/lives/ThreeMatchButton.h"
#include "game/match/prizes/ConsecutiveSucsDetailDialog.h"
#include "game/match/prizes/HardLevelRewardDialog.h"
#include "game/match/prizes/LuckySpinDialog.h"
#include "game/player/Neighbours.h"
#include "game/ui/HomeEntries.h"

namespace game {
namespace {

/// Rewards bring lives and boosters, an account its level.
void MeetNeighbours() {
  Neighbours& neighbours = Neighbours::Instance();
  neighbours.AddBooster = [](int booster, int count, const std::string& source) {
    BoosterHelper::AddAmount(static_cast<CandyBoosterType>(booster), count, source);
  };
  neighbours.AddTimedBooster = [](int booster, int seconds) {
    BoosterHelper::AddTimelimitBoardBooster(static_cast<CandyBoosterType>(booster), seconds);
  };
  neighbours.BoosterAmount = [](int booster) {
    return BoosterHelper::GetBoosterCount(static_cast<CandyBoosterType>(booster));
  };
  neighbours.AddFreeLives = [](int seconds) { LiveCDManager::Instance().StartLifeNotConsumeCountDown(seconds); };
  neighbours.FreeLivesLeft = [] { return static_cast<int>(LiveCDManager::Instance().GetNoConsumeTime()); };
  neighbours.MatchLevel = PuzzleMatchManager::CurrentLevel;
  neighbours.SetMatchLevel = PuzzleMatchManager::SetCurrentLevel;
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
  MeetNeighbours();
  HomeEntries::Fill("LevelEntry", {.open = LevelStake::EnterLevels, .shows = ThreeMatchButton::IsOpen});
  Moments& moments = Moments::Instance();
  moments.Fill("LiveCDManager::CheckCountDownData", [] { LiveCDManager::Instance().CheckCountDownData(); });
  moments.Fill("LevelStake::CheckThreeMatchGameFail", LevelStake::CheckThreeMatchGameFail);
}
