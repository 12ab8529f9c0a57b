#include "game/debug/bot/DismissPopUps.h"

#include "game/passes/season/dialogs/PassRewardDialog.h"
#include "game/tasks/rewards/LevelUpRewardDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/dialogs/rewards/RewardScreen.h"

namespace game::UIFormType {
namespace {

constexpr int kInterfering[] = {StoryDirSystemUI,
                                StoryCharacterDirSystemUI,
                                DailyRewardDialog,
                                NewUserGuideUI,
                                SpecialOfferDialog,
                                SpecialGiftDialog,
                                MergeUIGuideUI,
                                SpecialLimitedTimeGiftDialog,
                                ScoreGuideUI,
                                CommonPackerDialog,
                                GamePassDialog,
                                GamePassExpDialog,
                                GamePassStartDialog,
                                GamePassExpStartDialog,
                                PieceSelectorDialog,
                                InfiniteEnergyDialog,
                                MergeAddEnergyDialog,
                                MergeAddEnergyFreeDialog,
                                BranchStoryStartDialog,
                                ActivitySkiMainDialog,
                                ActivitySkiStartDialog,
                                ActivitySpringMainDialog,
                                ActivitySpringStartDialog,
                                ActivitySpringRewardDialog,
                                LevelUpRewardDialog,
                                CatFeedMainUI,
                                CatFeedStartDialog};

constexpr int kRewards[] = {RewardDialog, PopRewardsDialog, CommonRewardDialog};

constexpr int kOthers[] = {
    // Offers and help
    WardrobeTrailer, EndlessGiftDialog, PiggyBankDialog, PiggyBankFillDialog, NotEnoughItemDialog,
    ValueEnergyBundleDialog, ValueDiamondBundleDialog, MergeAddEnergyNormalDialog, NoAdsDialog, EvaluateDialog,
    DailyBounsDialog, LuckyWheelDialog, PremiumUserPurchaseDialog,
    // Levels
    CandyStartDialog, CandyLossDialog, QuitGameDialog, LuckySpinDialog, MoreStepWatchAdDialog,
    ConsecutiveFailPropDialog, HardLevelRewardDialog, HardLevelSimpleRewardDialog, RefillLiveDialog,
    // Passes and events
    GamePassExpUnlockDialog, GamePassExpReminderDialog, LevelPassDialog, LevelPassUnlockDialog, ActivitySkiRewardDialog,
    CoinMatchDialog, CoinMatchStartDialog, CoinMatchFinishDialog, CoinMatchCongratulationsDialog,
    CoinMatchUnfortunatelyDialog, CoinMatchRewardsDialog};

}  // namespace
}  // namespace game::UIFormType

namespace game {

void CloseInterferingForms() {
  for (const int form : UIFormType::kInterfering) UIExtension::CloseUIForm(form);
}

void DismissPopUps() {
  for (const int form : UIFormType::kRewards) {
    if (auto* reward = UIExtension::GetUIForm<RewardScreen>(form)) reward->OnRewardBtnClick();
  }
  if (auto* level = UIExtension::GetUIForm<game::LevelUpRewardDialog>(UIFormType::LevelUpRewardDialog)) {
    level->OnClickClaim();
  }
  if (auto* left = UIExtension::GetUIForm<PassRewardDialog>(UIFormType::GamePassExpRewardDialog)) left->ClickClose();
  CloseInterferingForms();
  for (const int form : UIFormType::kOthers) UIExtension::CloseUIForm(form);
}

}  // namespace game
