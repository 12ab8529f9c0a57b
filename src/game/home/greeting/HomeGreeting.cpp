#include "game/home/greeting/HomeGreeting.h"

#include <memory>
#include <string_view>
#include <utility>

#include "engine/base/run/PerRun.h"
#include "engine/base/values/Contains.h"
#include "game/ads/ATTManager.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/Moments.h"
#include "game/dressup/CharaGroupManager.h"
#include "game/home/UIMainForm.h"
#include "game/home/Unfinished.h"
#include "game/home/greeting/PackEntryHelper.h"
#include "game/launch/dialogs/ATTGuideDialog.h"
#include "game/launch/dialogs/NewVersionDialog.h"
#include "game/match/levels/PurchaseGuideHelper.h"
#include "game/passes/daily/DailyRewardHelper.h"
#include "game/player/lessons/Teaching.h"
#include "game/player/profile/UserProxy.h"
#include "game/scenes/SceneProcedures.h"
#include "game/shop/packs/PackEntries.h"
#include "game/sisters/Merge2OrvikDialog.h"
#include "game/story/catalog/CharacDirSysHelper.h"
#include "game/tasks/rewards/LevelUpRewardDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/dialogs/NewUserGuideUI.h"

namespace game {
namespace {

// Whether packs have had their first check in this run.
engine::PerRun<bool> packsChecked;

// News can wait if the player comes from a level, a side story or the end of a chapter.
bool IsOpenToNews() {
  constexpr std::string_view kOthers[] = {SceneKey::CandyGame, SceneKey::BranchStory, SceneKey::ChapterFinish};
  return !engine::Contains(kOthers, ProcedureBase::Arrival().from);
}

// Whether the catalog is about to show the next chapter.
bool AwaitsCatalog() {
  return ProcedureBase::Arrival().showsChapters &&
         CharacDirSysHelper::IsCurrentChapterNeedAutoShow(User().Model().ChapterID);
}

void ShowNewUserGuide() {
  NewUserGuideUI::ShowGuide(NewUserGuideUI::Task1);
  if (User().Model().CoinCount >= NewUserGuideUI::PriceOfSecondTask) NewUserGuideUI::ShowGuide(NewUserGuideUI::Task2);
  const DRCharacters* person = User().GetCurrentDRCharacter();
  if (person && !person->IsHuman) NewUserGuideUI::CloseGuide(NewUserGuideUI::Completed);
}

}  // namespace

void HomeGreeting::Begin() {
  Moments::Instance().Run(Moment::HomeOpened);
  OfferNewLevels();
  AutoShowGiftPackerPopDialog();
  AskForTracking();
}

// The player may have left the page before answering. At the end of a chapter, its gift or the catalog comes first.
void HomeGreeting::OfferNewLevels() {
  if (ProcedureBase::Arrival().showsTaskGift || AwaitsCatalog()) return;
  constexpr float kPause = 0.2f;
  page_.DelayAction(kPause, LevelUpRewardDialog::ShowPending);
}

void HomeGreeting::AutoShowGiftPackerPopDialog() {
  constexpr float kAfterGuide = 0.2f;
  if (!*packsChecked) return page_.DelayAction(kAfterGuide, [this] { DelayCheckAfterGuide(); });
  const SceneChange& arrival = ProcedureBase::Arrival();
  if (arrival.IsBackFromCounter()) {
    PackEntryHelper::CheckPack();
    if (PackEntries* packs = PackEntries::OfPage()) packs->OfferAfterCounter();
  }
  if (arrival.IsBackFromStory() && !AwaitsCatalog()) PackEntryHelper::CheckPack();
}

void HomeGreeting::DelayCheckAfterGuide() {
  if (Teaching::Instance().IsInGuide()) return;
  *packsChecked = true;
  Moments::Instance().Run(Moment::HomeIdle);
}

void HomeGreeting::AskForTracking() {
  const bool isDue = ABTestHelper::Instance().ATTGuidExp() == ABTestHelper::Exp1;
  if (!isDue || !ATTManager::Instance().CanGetATTReward(false)) return GuideOrGreet();
  ATTGuideDialogData data;
  data.OnCloseAction = [this] { GuideOrGreet(); };
  UIExtension::OpenUIForm<ATTGuideDialog>(std::make_shared<ATTGuideDialogData>(std::move(data)), true);
}

void HomeGreeting::GuideOrGreet() {
  if (!DailyRewardHelper::CheckShouldShow()) ShowNewUserGuide();
  CharaGroupManager::CheckHaveAnyCharaUnlockByChapterID();
  const bool isFree = IsAtHome() && IsOpenToNews() && !IsAnythingLeft();  // the trailer would keep the rest from coming
  if (isFree && CharaGroupManager::CheckIsUnlockWardrobeFirst()) return;
  Moments::Instance().Run(Moment::HomeReady);
  constexpr float kLookSeconds = 1;
  if (IsAtHome() && !ProcedureBase::Arrival().showsTaskGift) {
    page_.DelayAction(kLookSeconds, [this] { CheckVersion(); });
  }
}

void HomeGreeting::CheckVersion() {
  NewVersionDialog::CheckUpdate([] {
    if (!PurchaseGuideHelper::CheckShouldShowOnMainUIOpen()) DailyRewardHelper::CheckShouldShowOnMainUIOpen();
  });
  Merge2OrvikDialog::OpenOnce();
}

void HomeGreeting::OpenCheck() {
  LevelUpRewardDialog::ShowPending();
  Moments::Instance().Run(Moment::HomeIdle);
}

}  // namespace game
