#include "engine/store/Preferences.h"
#include "game/core/GameEntry.h"
#include "game/core/Moments.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StartRows.h"
#include "game/player/profile/UserProxy.h"
#include "game/scenes/SceneProcedures.h"
#include "game/scenes/Surprises.h"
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
  void ComeHomeAfter(int minutes) {
    constexpr int kAllFirstPacks = 7;
    Begin();
    GoHome();
    User().SetMergeLevel(kAllFirstPacks);
    User().SetLevelRewardState(true);
    Begin();
    engine::Preferences::Instance().SetInt("TotalGameTime", minutes * 60);
    for (const char* other : {"SeasonFlow::Check", "BranchStoryEntry::CheckStart"}) {
      Moments::Instance().Register(other, [] {});  // these would come first
    }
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
  ComeHomeAfter(11);
  ASSERT_THAT(Dialogs(), ElementsAre("SpecialOfferDialog"));
  hands_->Tap("CloseBtn");
  hands_->Wait(20);
  EXPECT_THAT(Dialogs(), IsEmpty());
  ASSERT_TRUE(Sees("PackerEntry", 0)) << "but it waits at the side";
  hands_->Tap("PackerEntry");
  hands_->Wait(1);
  EXPECT_THAT(Dialogs(), ElementsAre("SpecialOfferDialog"));
}

TEST_F(PackSurprisesTest, ShowsNoPackInTheFirstTenMinutes) {
  ComeHomeAfter(5);
  hands_->Wait(20);
  EXPECT_THAT(Dialogs(), IsEmpty());
  hands_->Tap("ThreeMatchBtn");
  ASSERT_TRUE(Reaches<ProcedureMergeScene>());
  WaitForCurtain();
  hands_->Tap("ExitBtn");
  ASSERT_TRUE(Reaches<ProcedureDressUpScene>());
  WaitForCurtain();
  hands_->Wait(5);
  EXPECT_THAT(Dialogs(), IsEmpty());
}

TEST_F(PackSurprisesTest, NeverInterruptsDraggingOrPageChanges) {
  constexpr int kPage = UIFormType::StoryCharacterDirSystemUI;
  ComeHomeAfter(11);
  hands_->Tap("CloseBtn");
  hands_->Wait(1);
  ASSERT_TRUE(Surprises::CanOpenNow());
  hands_->Press("187,300");
  EXPECT_FALSE(Surprises::CanOpenNow()) << "the player is dragging something";
  hands_->Release();
  UIExtension::OpenUIForm(kPage);
  EXPECT_FALSE(Surprises::CanOpenNow()) << "it opens in a moment";
  UIExtension::CloseUIForm(kPage);

  bool asks = true;
  app_->AddToStage(engine::Stage::Routines, "a surprise", [&asks] {
    if (std::exchange(asks, false) && Surprises::CanOpenNow())
      UIExtension::OpenUIForm(UIFormType::ScoreGuideUI, {}, true);
  });
  app_->Step();
  EXPECT_TRUE(UIExtension::HasUIForm(UIFormType::ScoreGuideUI)) << "the player could have opened a page meanwhile";
  UIExtension::CloseUIForm(UIFormType::ScoreGuideUI);
  hands_->Wait(1);

  hands_->Tap("ThreeMatchBtn");
  EXPECT_FALSE(Surprises::CanOpenNow()) << "the player is leaving";
}

TEST_F(PackSurprisesTest, OffersPremiumOnceAfterThePreview) {
  const auto offer = [this] {
    PremiumUserPurchaseDialog::CheckShowPremiumUserPurchaseDialog();
    hands_->Wait(0.5);
    return UIExtension::HasUIForm<PremiumUserPurchaseDialog>();
  };
  ComeHomeAfter(11);
  PremiumUserPurchaseDialog::OnPreviewShown();
  EXPECT_FALSE(offer()) << "a pack has come before it";
  hands_->Tap("CloseBtn");
  hands_->Wait(1);
  EXPECT_TRUE(offer());
  UIExtension::CloseUIForm<PremiumUserPurchaseDialog>();
  EXPECT_FALSE(offer());
}

}  // namespace
}  // namespace game
