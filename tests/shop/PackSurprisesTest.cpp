#include "game/core/GameEntry.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StartRows.h"
#include "game/player/profile/UserProxy.h"
#include "game/shop/premium/PremiumDialogs.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "launch/Road.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// A player whose first packs have just become available.
class PackSurprisesTest : public RoadTest {
 protected:
  void ComeHome() {
    constexpr int kAllFirstPacks = 7;
    Begin();
    GoHome();
    User().SetMergeLevel(kAllFirstPacks);
    Begin();
    Silence({"SeasonFlow::Check", "BranchStoryEntry::CheckStart"});
    ASSERT_TRUE(Sees("TaskBtn"));
    WaitForCurtain();
  }
  static std::vector<std::string> Dialogs() {
    std::vector<std::string> open;
    for (const DRUIForm* form : All<DRUIForm>()) {
      if (form->UIGroupName == "Dialog" && UIExtension::HasUIForm(form->Id)) open.push_back(form->AssetName);
    }
    return open;
  }
};

TEST_F(PackSurprisesTest, NoSecondPackFollowsTheFirst) {
  ComeHome();
  ASSERT_THAT(Dialogs(), ElementsAre("SpecialOfferDialog"));
  hands_->Tap("CloseBtn");
  hands_->Wait(20);
  EXPECT_THAT(Dialogs(), IsEmpty());
  ASSERT_TRUE(Sees("PackerEntry", 0)) << "but it waits at the side";
  hands_->Tap("PackerEntry");
  hands_->Wait(1);
  EXPECT_THAT(Dialogs(), ElementsAre("SpecialOfferDialog"));
}

TEST_F(PackSurprisesTest, OffersPremiumOnceAfterThePreview) {
  const auto offer = [this] {
    PremiumUserPurchaseDialog::CheckShowPremiumUserPurchaseDialog();
    hands_->Wait(0.5);
    return UIExtension::HasUIForm<PremiumUserPurchaseDialog>();
  };
  ComeHome();
  EXPECT_FALSE(offer());
  PremiumUserPurchaseDialog::OnPreviewShown();
  EXPECT_TRUE(offer());
  UIExtension::CloseUIForm<PremiumUserPurchaseDialog>();
  EXPECT_FALSE(offer());
}

}  // namespace
}  // namespace game
