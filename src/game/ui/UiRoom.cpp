// Forms, dialogs, counters, flights, toasts: everything that screens are made of.

#include "framework/forms/FormClasses.h"
#include "framework/outside/Outside.h"
#include "game/Rooms.h"
#include "game/ui/ClickSound.h"
#include "game/ui/dialogs/GlobalToast.h"
#include "game/ui/dialogs/ItemUseConfirmDialog.h"
#include "game/ui/dialogs/LoadingUI.h"
#include "game/ui/dialogs/MergeTipDialog.h"
#include "game/ui/dialogs/SimpleValueAreaUI.h"
#include "game/ui/dialogs/rewards/CommonRewardDialog.h"
#include "game/ui/dialogs/rewards/PopRewardsDialog.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

void game::Rooms::Ui() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<GlobalToast>();
  forms.Add<LoadingUI>();
  forms.Add<SimpleValueAreaUI>();
  forms.Add<RewardDialog>();
  forms.Add<CommonRewardDialog>();
  forms.Add<PopRewardsDialog>();
  forms.Add<ItemUseConfirmDialog>();
  forms.Add<MergeTipDialog>();
  framework::Outside::Instance().ScreenShown.Add(AddClickSounds);
}
