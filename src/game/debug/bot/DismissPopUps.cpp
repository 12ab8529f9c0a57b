#include "game/debug/bot/DismissPopUps.h"

#include "game/passes/season/dialogs/PassRewardDialog.h"
#include "game/tasks/rewards/LevelUpRewardDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/dialogs/rewards/RewardScreen.h"

namespace game::UIFormType {
namespace {

constexpr int kRewards[] = {RewardDialog, PopRewardsDialog, CommonRewardDialog};

constexpr int kInterfering[] = {
    // Catalogues, guides, tasks with a screen of their own
    StoryDirSystemUI, StoryCharacterDirSystemUI, DailyRewardDialog, NewUserGuideUI, PumpkinDialog,
    SpecialTaskCommonDialog, SpecialClickTaskDialog, NailArtDialog, MergeUIGuideUI, ScoreGuideUI, WardrobeTrailer,
    // Offers and help
    SpecialOfferDialog, SpecialGiftDialog, SpecialLimitedTimeGiftDialog, CommonPackerDialog, InfiniteEnergyDialog,
    EndlessGiftDialog, PiggyBankFillDialog, PieceSelectorDialog, MergeAddEnergyDialog, MergeAddEnergyFreeDialog,
    NotEnoughItemDialog, ValueEnergyBundleDialog, ValueDiamondBundleDialog, MergeAddEnergyNormalDialog, NoAdsDialog,
    EvaluateDialog, DailyBounsDialog, LuckyWheelDialog, PiggyBankDialog, PremiumUserPurchaseDialog,
    // Levels
    CandyStartDialog, CandyLossDialog, QuitGameDialog, LuckySpinDialog, MoreStepWatchAdDialog,
    ConsecutiveFailPropDialog, HardLevelRewardDialog, HardLevelSimpleRewardDialog, RefillLiveDialog,
    // Passes, events, side stories
    GamePassDialog, GamePassExpDialog, GamePassStartDialog, GamePassExpStartDialog, GamePassExpUnlockDialog,
    GamePassExpReminderDialog, LevelPassDialog, LevelPassUnlockDialog, BranchStoryStartDialog, ActivitySkiMainDialog,
    ActivitySkiStartDialog, ActivitySpringMainDialog, ActivitySpringStartDialog, ActivitySkiRewardDialog,
    ActivitySpringRewardDialog, CatFeedMainUI, CatFeedStartDialog, CoinMatchDialog, CoinMatchStartDialog,
    CoinMatchFinishDialog, CoinMatchCongratulationsDialog, CoinMatchUnfortunatelyDialog, CoinMatchRewardsDialog};

}  // namespace
}  // namespace game::UIFormType

namespace game {

void DismissPopUps() {
  for (const int form : UIFormType::kRewards) {
    if (auto* reward = UIExtension::GetUIForm<RewardScreen>(form)) reward->OnRewardBtnClick();
  }
  if (auto* level = UIExtension::GetUIForm<game::LevelUpRewardDialog>(UIFormType::LevelUpRewardDialog)) {
    level->OnClickClaim();
  }
  if (auto* left = UIExtension::GetUIForm<PassRewardDialog>(UIFormType::GamePassExpRewardDialog)) left->ClickClose();
  for (const int form : UIFormType::kInterfering) UIExtension::CloseUIForm(form);
}

}  // namespace game
