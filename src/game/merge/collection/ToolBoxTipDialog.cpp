/*
 * Routes a tap on one of the suggestions to the shop or to the counter, closing this dialog first.
 * Nothing happens, not even the closing, if TryClaim refuses the tap.
 */
#include "game/merge/collection/ToolBoxTipDialog.h"

#include "game/analytics/experiments/ABTestHelper.h"
#include "game/scenes/WayToCounter.h"
#include "game/shop/store/MergePurchaseDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {

void ToolBoxTipDialog::OnClickGo(int tip) {
  constexpr int kShop = 0, kOrderOfDay = 2;
  if (!TryClaim()) return;
  Close();
  if (tip == kShop) {
    const bool hasStoryBoxes = ABTestHelper::Instance().StoryBoxV134() != 0;
    return MergePurchaseDialog::Open(
        {.TargetModuleTip = false,
         .TargetModule = hasStoryBoxes ? PurchaseModule::StoryBox : PurchaseModule::DailyOffers,
         .ExtLog = {{"ui", "ToolBoxTipDialog"}}});
  }
  // Reached only on the way to the counter; the shop branch has returned and leaves that dialog
  // alone.
  UIExtension::CloseUIForm(UIFormType::NotEnoughItemDialog);
  GoToCounter(tip == kOrderOfDay ? SourceType::ToolBoxTip3 : SourceType::Null);
}

}  // namespace game
