#include "game/Screens.h"

#include "framework/forms/FormClasses.h"
#include "framework/resources/scenes/SceneClasses.h"
#include "game/core/launch/curtain/LoadingUI.h"
#include "game/core/launch/curtain/MergeTransitionUI.h"
#include "game/core/launch/dialogs/ATTGuideDialog.h"
#include "game/core/launch/dialogs/NewVersionDialog.h"
#include "game/core/launch/page/LaunchPage.h"
#include "game/core/launch/scenes/SceneStandIn.h"
#include "game/home/UIDressMainForm.h"
#include "game/home/UIMainForm.h"
#include "game/merge/collection/CollectionInfoDialog.h"
#include "game/merge/collection/ItemPropDetailDialog.h"
#include "game/merge/screens/MergeGameScene.h"
#include "game/merge/screens/bar/MergeStorageDialog.h"
#include "game/shop/refill/MergeAddDiamondDialog.h"
#include "game/shop/refill/MergeAddEnergyDialog.h"
#include "game/shop/refill/MergeAddEnergyFreeDialog.h"
#include "game/shop/store/MergePurchaseDialog.h"
#include "game/shop/store/packs/NoAdsDialog.h"
#include "game/story/StoryManager.h"
#include "game/ui/dialogs/GlobalToast.h"
#include "game/ui/dialogs/ItemUseConfirmDialog.h"
#include "game/ui/dialogs/MergeTipDialog.h"
#include "game/ui/dialogs/SimpleValueAreaUI.h"
#include "game/ui/dialogs/rewards/CommonRewardDialog.h"
#include "game/ui/dialogs/rewards/PopRewardsDialog.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {

void RegisterScreens() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<LaunchPage>(LaunchPage::kAsset);
  forms.Add<MergeTransitionUI>();
  forms.Add<LoadingUI>();
  forms.Add<ATTGuideDialog>();
  forms.Add<NewVersionDialog>();
  forms.Add<UIMainForm>();
  forms.Add<UIDressMainForm>();
  forms.Add<GlobalToast>();
  forms.Add<SimpleValueAreaUI>();
  forms.Add<RewardDialog>();
  forms.Add<CommonRewardDialog>();
  forms.Add<PopRewardsDialog>();
  forms.Add<ItemUseConfirmDialog>();
  forms.Add<MergeTipDialog>();
  forms.Add<MergePurchaseDialog>();
  forms.Add<NoAdsDialog>();
  forms.Add<MergeStorageDialog>();
  forms.Add<CollectionInfoDialog>();
  forms.Add<ItemPropDetailDialog>();
  forms.Add<MergeAddEnergyDialog>();
  forms.Add<MergeAddEnergyDialog>("MergeAddEnergyNormalDialog");
  forms.Add<MergeAddEnergyFreeDialog>();
  forms.Add<MergeAddDiamondDialog>();

  framework::SceneClasses& scenes = framework::SceneClasses::Instance();
  for (const char* scene : {"StoryScene", "BranchStoryScene", "NoviceStoryScene"}) scenes.Add<StoryManager>(scene);
  scenes.Add<MergeGameScene>();
  for (const char* scene : {"CandyGameScene", "ChapterFinishScene"}) scenes.Add<SceneStandIn>(scene);
}

}  // namespace game
