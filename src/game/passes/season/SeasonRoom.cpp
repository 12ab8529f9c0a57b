// The season pass and the level pass. PassesRoom.cpp explains how they work.

#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/Moments.h"
#include "game/passes/levels/LevelPassDialog.h"
#include "game/passes/levels/LevelPassUnlockDialog.h"
#include "game/passes/season/SeasonFlow.h"
#include "game/passes/season/counter/PassOrderItems.h"
#include "game/passes/season/dialogs/GamePassDialog.h"
#include "game/passes/season/dialogs/GamePassExpDialog.h"
#include "game/passes/season/dialogs/PassReminderDialog.h"
#include "game/passes/season/dialogs/PassStartDialog.h"
#include "game/passes/season/dialogs/PassUnlockDialog.h"
#include "game/player/days/DailyManager.h"
#include "game/player/lessons/Teaching.h"
#include "game/ui/HomeEntries.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

void CheckSeason() {
  SeasonFlow::Watch();
  SeasonFlow::CheckStartActivity(LanternPass());
}

// Shows the tasks of the day when the player comes to the counter for the first time that day.
void ShowTasksOfTheDay() {
  if (Teaching::Instance().IsInGuide() || !DailyManager::Instance().CheckNoFirstEnterMerge()) return;
  SeasonPass& pass = LanternPass();
  if (!pass.HasStarted()) return;
  pass.RefreshAllTaskWhenDayChange(false);
  if (pass.Tasks().GetHadFinishedDaliyTask()) return;
  UIExtension::OpenUIForm(pass.Edition().screen, GamePassExpDialog::Counter, true);
}

HomeEntry EntryOf(SeasonPass& (*pass)()) {
  return {
      .open = [=] { SeasonFlow::OnClickEntry(pass()); },
      .shows = [=] { return pass().HasStarted() != SeasonPass::NotRunning; },
      .isReady = [=] { return pass().Tasks().GetLeftFinishedTask() > 0 || pass().Levels().CheckHaveRewardCanClaim(); },
      .secondsLeft = [=] { return pass().GetCountDown(); }};
}

void FillPassEntries() {
  HomeEntries::Register("GamePassExpEntry", EntryOf([]() -> SeasonPass& { return LanternPass(); }));
  HomeEntry first = EntryOf([]() -> SeasonPass& { return PassOf(kHarbourPass); });
  first.shows = [] { return false; };  // its page can only be reached from the counter
  HomeEntries::Register("GamePassEntry", std::move(first));
}

bool HasLevelPass() {
  return ABTestHelper::Instance().UseLevelPassDialog() && LevelPassProxy::CheckLevelPassActivityOpen();
}

void OpenLevelPass() {
  LevelPass().EndGuide(LevelPassProxy::ToPass);
  UIExtension::OpenUIForm<LevelPassDialog>({}, true);
}

}  // namespace
}  // namespace game

void game::Rooms::Seasons() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<GamePassDialog>();
  forms.Add<GamePassStartDialog>();
  forms.Add<GamePassUnlockDialog>();
  forms.Add<GamePassRewardDialog>();
  forms.Add<GamePassReminderDialog>();
  forms.Add<GamePassExpDialog>();
  forms.Add<GamePassExpStartDialog>();
  forms.Add<GamePassExpUnlockDialog>();
  forms.Add<GamePassExpRewardDialog>();
  forms.Add<GamePassExpReminderDialog>();
  forms.Add<LevelPassDialog>();
  forms.Add<LevelPassUnlockDialog>();
  ProxyManager::Instance().Register<LevelPassProxy>();
  ProxyManager::Instance().Register<GamePassProxy>();
  ProxyManager::Instance().Register<GamePassExpProxy>();
  SeasonFlow::RegisterGoldRow(kLanternPass);
  SeasonFlow::RegisterGoldRow(kHarbourPass);
  SideCard::Add<OrderGamePassExpItem>();
  SideCard::Add<OrderGamePassItem>();
  FillPassEntries();
  HomeEntries::Register(
      "LevelFrame", {.form = UIFormType::LevelPassDialog, .open = OpenLevelPass, .shows = HasLevelPass, .isReady = [] {
                       return LevelPass().HasWaitingReward();
                     }});
  Moments::Instance().Register("SeasonFlow::Check", CheckSeason);
  Moments::Instance().Register("ShowTasksOfTheDay", ShowTasksOfTheDay);
}
