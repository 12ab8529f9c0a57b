#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/home/entries/HomeEntries.h"
#include "game/match/boosters/BoosterHelper.h"
#include "game/match/dialogs/CandyLossDialog.h"
#include "game/match/dialogs/CandyStartDialog.h"
#include "game/match/dialogs/ConsecutiveFailPropDialog.h"
#include "game/match/dialogs/MoreStepWatchAdDialog.h"
#include "game/match/dialogs/QuitGameDialog.h"
#include "game/match/lives/LevelStake.h"
#include "game/match/lives/LiveCDManager.h"
#include "game/match/lives/RefillLiveDialog.h"
#include "game/match/lives/ThreeMatchButton.h"
#include "game/match/prizes/ConsecutiveSucsDetailDialog.h"
#include "game/match/prizes/HardLevelRewardDialog.h"
#include "game/match/prizes/LuckySpinDialog.h"
#include "game/player/Neighbours.h"

namespace game {
namespace {

/// Rewards bring lives and boosters.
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
}

}  // namespace
}  // namespace game

void game::Rooms::Lives() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<RefillLiveDialog>();
  forms.Add<CandyStartDialog>();
  forms.Add<CandyLossDialog>();
  forms.Add<QuitGameDialog>();
  forms.Add<MoreStepWatchAdDialog>();
  forms.Add<ConsecutiveFailPropDialog>();
  forms.Add<ConsecutiveSucsDetailDialog>();
  forms.Add<LuckySpinDialog>();
  forms.Add<HardLevelRewardDialog>();
  forms.Add<HardLevelSimpleRewardDialog>();
  MeetNeighbours();
  HomeEntries::Fill("LevelEntry", {.open = LevelStake::EnterLevels, .shows = ThreeMatchButton::IsOpen});
  Moments& moments = Moments::Instance();
  moments.Fill("LiveCDManager::CheckCountDownData", [] { LiveCDManager::Instance().CheckCountDownData(); });
  moments.Fill("LiveCDManager::CheckThreeMatchGameFail", LevelStake::CheckThreeMatchGameFail);
}
