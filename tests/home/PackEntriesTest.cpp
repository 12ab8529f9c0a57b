#include "engine/scene/World.h"
#include "engine/ui/layout/Binding.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StartRows.h"
#include "game/home/UIMainForm.h"
#include "game/home/entries/SpecialPackEntries.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/grants/PremiumUserManager.h"
#include "game/shop/packs/PackSales.h"
#include "game/shop/packs/SpecialPacks.h"
#include "game/shop/premium/PremiumDialogs.h"
#include "game/ui/AtCounter.h"
#include "game/ui/UIExtension.h"
#include "launch/Road.h"
#include "player/Belongings.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// A player whose first packs have just become available.
class PackEntriesTest : public RoadTest {
 protected:
  void SetUp() override {
    constexpr int kAllFirstPacks = 9;
    Begin();
    GoHome();
    User().SetMergeLevel(kAllFirstPacks);
    User().SetScore();
  }
  void Restart() {
    constexpr double kAllPacksHaveBegun = 24 * 365;
    Begin();
    hands_->ShiftClock(kAllPacksHaveBegun);
    SilenceNews("PackEntries::CheckFirstOpen");
    ASSERT_TRUE(Sees("TaskBtn"));
    WaitForCurtain();
    hands_->Wait(1);
  }
  void ReturnFromCounter() {
    hands_->Tap("ThreeMatchBtn");
    ASSERT_TRUE(StepUntil([] { return AtCounter::Instance().IsOpen(); }));
    WaitForCurtain();
    AtCounter::Instance().GoHome();
    ASSERT_TRUE(StepUntil([] { return UIMainForm::Find() != nullptr; }));
    WaitForCurtain();
    hands_->Wait(1);
  }
  static std::vector<std::string> Dialogs() {
    std::vector<std::string> open;
    for (const DRUIForm* form : All<DRUIForm>()) {
      if (form->UIGroupName == "Dialog" && UIExtension::HasUIForm(form->Id)) open.push_back(form->AssetName);
    }
    return open;
  }
  /// Closes one dialog after the other and returns their names.
  std::vector<std::string> CloseAll() {
    std::vector<std::string> seen;
    while (!Dialogs().empty()) {
      seen.push_back(Dialogs().front());
      hands_->Tap("CloseBtn");
      hands_->Wait(1);
    }
    return seen;
  }
};

TEST_F(PackEntriesTest, EachNewPackGreetsThePlayerOnce) {
  Restart();
  EXPECT_THAT(CloseAll(), ElementsAre("SpecialOfferDialog", "CommonPackerDialog"));
  hands_->Wait(20);
  EXPECT_THAT(Dialogs(), IsEmpty());
  hands_->Tap("PackerEntry");
  hands_->Wait(1);
  EXPECT_THAT(CloseAll(), ElementsAre("SpecialOfferDialog")) << "but it waits at the side";

  ReturnFromCounter();
  EXPECT_THAT(CloseAll(), ElementsAre("EndlessGiftDialog")) << "a pack has come up a moment ago";
  hands_->ShiftClock(0.1);
  ReturnFromCounter();
  EXPECT_THAT(CloseAll(), ElementsAre("SpecialOfferDialog")) << "the most important one";

  Restart();
  EXPECT_THAT(CloseAll(), ElementsAre("CommonPackerDialog")) << "once in each run";
}

TEST_F(PackEntriesTest, OffersPremiumOnceAfterThePreview) {
  const auto offer = [this] {
    PremiumUserPurchaseDialog::CheckShowPremiumUserPurchaseDialog();
    hands_->Wait(0.5);
    return UIExtension::HasUIForm<PremiumUserPurchaseDialog>();
  };
  Restart();
  CloseAll();
  EXPECT_FALSE(offer());
  PremiumUserPurchaseDialog::OnPreviewShown();
  EXPECT_TRUE(offer());
  UIExtension::CloseUIForm<PremiumUserPurchaseDialog>();
  EXPECT_FALSE(offer());
}

TEST_F(PackEntriesTest, MembersAreOfferedTheirPresentUntilTheyTakeIt) {
  const auto isOffered = [this] {
    PremiumUserManager::CheckDailyReward(false);
    hands_->Wait(0.5);
    return UIExtension::HasUIForm<PremiumUserDailyRewardDialog>();
  };
  Restart();
  CloseAll();
  PremiumUserManager::Set(PremiumUserManager::IsPremiumUser, true);
  EXPECT_TRUE(isOffered());
  UIExtension::CloseUIForm<PremiumUserDailyRewardDialog>();
  hands_->Wait(0.5);
  EXPECT_TRUE(isOffered());
  UIExtension::GetUIForm<PremiumUserDailyRewardDialog>()->OnTapToGet();
  hands_->Wait(0.5);
  EXPECT_FALSE(isOffered());
}

TEST_F(PackEntriesTest, ButtonsOfSpecialPacksOpenTheirDialogs) {
  Restart();
  CloseAll();
  engine::SceneObject& page = UIMainForm::Find()->Object();
  const auto add = [&]<class Entry>(std::type_identity<Entry>) -> Entry& {
    auto object = engine::SceneObject::Make("Special");
    object->Add<engine::Button>();
    object->AddChild("Icon").Add<engine::Image>();
    object->AddChild("CountDownText").Add<engine::Label>();
    auto& entry = engine::Binder::Add<Entry>(*object);
    page.Adopt(std::move(object));
    return entry;
  };
  const auto tap = [&](engine::Component& entry) {
    if (!entry.Object().Active()) return std::string("hidden");
    entry.Object().Get<engine::Button>()->Click();
    hands_->Wait(1);
    const std::vector<std::string> seen = CloseAll();
    return seen.empty() ? std::string("nothing") : seen.front();
  };
  auto& offer = add(std::type_identity<SpecialOfferEntry>());
  hands_->Wait(1);
  EXPECT_THAT(CloseAll(), ElementsAre("EndlessGiftDialog")) << "in the first chapter";
  EXPECT_EQ(tap(offer), "SpecialOfferDialog");

  CampaignHelper::Instance().OverWriteCampaign(CampaignHelper::ECampaign::CPP, true);
  User().SetMergeLevel(16);
  Power().CostPower(CostPowerScene::MergeItem, Energy(), true);
  offer.RefreshButton();
  EXPECT_EQ(tap(offer), "hidden") << "players who may pay have other buttons";
  auto& starter = add(std::type_identity<StarterPackerEntry>());
  auto& gifts = add(std::type_identity<SpecialGiftEntry>());
  auto& energy = add(std::type_identity<InfiniteEnergyEntry>());
  auto& limited = add(std::type_identity<LimitedGiftEntry>());
  EXPECT_EQ(tap(energy), "hidden");
  for (const DRMergePurchaseItem* row : All<DRMergePurchaseItem>()) PackSales::CheckIfFirstOpen(*row);
  Shop().GetPurchaseItemModel("NewArtistPack").FirstShownTime = TimeUtils::kNever;
  starter.FirstOpenDialog();
  hands_->Wait(1);
  EXPECT_THAT(CloseAll(), ElementsAre("SpecialOfferDialog"));
  SpecialPacks::CheckFirstOpenInfiniteEnergyPack();
  SpecialPacks::CheckFirstOpenTimeLimitedGiftPack();
  for (SpecialPackEntry* entry : std::initializer_list<SpecialPackEntry*>{&starter, &gifts, &energy, &limited}) {
    entry->RefreshButton();
  }
  EXPECT_EQ(tap(starter), "SpecialOfferDialog");
  EXPECT_EQ(tap(gifts), "SpecialGiftDialog");
  EXPECT_EQ(tap(energy), "InfiniteEnergyDialog");
  EXPECT_EQ(tap(limited), "SpecialLimitedTimeGiftDialog");
  hands_->ShiftClock(0.2);
  hands_->Wait(1.1);
  EXPECT_EQ(tap(limited), "hidden") << "its ten minutes are over";
}

}  // namespace
}  // namespace game
