// Rewards for coming back and for playing on.
// track/ holds what all reward tracks share. A RewardTrack knows the levels, PassLevelItem shows one of them,
// PooledTrack creates only as many rows as can be seen, and TrackPage is the page around them.
// season/ is the season pass with its tasks. Both of its editions are a SeasonPass with a PassEdition, which lists
// their differences. SeasonFlow leads from one season to the next.
// levels/ is the pass along the merge levels, daily/ has the calendar of presents and boutique day, and gifts/ has the
// endless chain of gifts and the piggy bank.
// wheels/ has two wheels. A PrizeWheel turns and stops where it is told to. The prize is granted before it begins to
// turn, and shown when it has stopped.

#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/core/Moments.h"
#include "game/passes/daily/BoutiqueDayDialog.h"
#include "game/passes/daily/DailyBounsDialog.h"
#include "game/passes/daily/DailyRewardDialog.h"
#include "game/passes/gifts/EndlessGiftDialog.h"
#include "game/passes/gifts/EndlessGiftProxy.h"
#include "game/passes/gifts/PiggyBankDialog.h"
#include "game/passes/gifts/PiggyBankFillDialog.h"
#include "game/passes/gifts/PiggyBankFilling.h"
#include "game/passes/gifts/PiggyBankProxy.h"
#include "game/passes/wheels/ChristLuckySpinDialog.h"
#include "game/passes/wheels/LuckyWheelDialog.h"
#include "game/passes/wheels/LuckyWheelManager.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/HomeEntries.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

// Some countries have no wheel, nor have players who are expected to pay: see ABTestHelper::Game140.
bool HasWheel() {
  return !ABTestHelper::Instance().Game140() && !CampaignHelper::Instance().IsSpecialCountry() &&
         LuckyWheelManager::IsLuckyWheelEntryShow();
}

void FillEntries() {
  HomeEntries::Register(
      "BtnLuckyWheelBtn",
      {.form = UIFormType::LuckyWheelDialog, .shows = HasWheel, .isReady = LuckyWheelManager::IsReady});
  HomeEntries::Register(
      "ChristSpinEntry",
      {.open = [] { UIExtension::OpenUIForm<LuckyWheelDialog>(1, true); },
       .shows = [] { return false; },  // not offered yet
       .isReady = [] { return LuckyWheelManager::GetTimes() > 0 && LuckyWheelManager::GetCoolCD() == 0; }});
  HomeEntries::Register("DailyBounsBtn", {.form = UIFormType::DailyBounsDialog,
                                          .shows = [] { return User().MergeLevel() >= DailyBonusProxy::OpenLevel; },
                                          .isReady = [] { return DailyBonus().IsNewDay(); }});
  HomeEntries::Register("EndlessGiftBtn", {.form = UIFormType::EndlessGiftDialog,
                                           .open = [] { EndlessGiftManager::OpenDialog(1); },
                                           .shows = EndlessGiftManager::IsOpen,
                                           .isReady = EndlessGiftManager::HasFreeGift,
                                           .secondsLeft = EndlessGiftManager::GetCountDown});
  HomeEntries::Register("PiggyBankEntry", {.open =
                                               [] {
                                                 PiggyBankFilling::SetClicked();
                                                 UIExtension::OpenUIForm<PiggyBankDialog>({}, true);
                                               },
                                           .shows = [] { return PiggyBank().OnPiggyBankShown(); },
                                           .isReady = [] { return PiggyBank().CanBeBought(); },
                                           .secondsLeft = [] { return PiggyBank().GetCountDown(); },
                                           .format = Countdown::AsClock});
}

}  // namespace
}  // namespace game

void game::Rooms::Passes() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<LuckyWheelDialog>();
  forms.Add<ChristLuckySpinDialog>();
  forms.Add<BoutiqueDayDialog>();
  forms.Add<BoutiqueDayUnlockDialog>();
  forms.Add<BoutiqueDayStartDialog>();
  forms.Add<BoutiqueDayEndDialog>();
  forms.Add<DailyBounsDialog>();
  forms.Add<DailyRewardDialog>();
  forms.Add<DailyRewardGotDialog>();
  forms.Add<DailyVipRewardDialog>();
  forms.Add<EndlessGiftDialog>();
  forms.Add<PiggyBankDialog>();
  forms.Add<PiggyBankInfoDialog>();
  forms.Add<PiggyBankFillDialog>();
  ProxyManager& parts = ProxyManager::Instance();
  parts.Register<BoutiqueDayProxy>();
  parts.Register<DailyBonusProxy>();
  parts.Register<EndlessGiftProxy>();
  parts.Register<PiggyBankProxy>();
  FillEntries();
  BoutiqueDayUnlockDialog::RegisterProducts();
  EndlessGiftDialog::RegisterProducts();
  PiggyBankDialog::RegisterProducts();
  Moments::Instance().Register("ChristLuckySpinDialog::WhenEntryHome", ChristLuckySpinDialog::WhenEntryHome);
  Moments::Instance().Register("BoutiqueDayEndDialog::EndRun", BoutiqueDayEndDialog::EndRun);
  Moments::Instance().Register("PiggyBankFillDialog::OpenFirst", [] { PiggyBankFillDialog::OpenFirst(); });
}
