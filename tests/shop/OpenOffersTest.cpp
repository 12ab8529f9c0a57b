#include "engine/base/text/Format.h"
#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/passes/gifts/EndlessGiftManager.h"
#include "game/passes/gifts/PiggyBankProxy.h"
#include "game/passes/season/dialogs/GamePassExpDialog.h"
#include "game/passes/season/dialogs/StartSampleSeason.h"
#include "game/shop/grants/Grants.h"
#include "game/shop/packs/PackSales.h"
#include "game/shop/packs/dialogs/PackDialog.h"
#include "shop/store/StoreTest.h"
#include "support/VisibleLines.h"

namespace game {
namespace {

// Pages that sell or give something, with everything on sale. `tests/forms` opens all pages, but with samples that are
// never sold out.
class OpenOffersTest : public StoreTest {
 protected:
  struct Page {
    int form;
    engine::Value data;
  };
  static void RenewOffers() {
    Shop().Model().PurchaseItems.clear();
    for (const DRMergePurchaseItem* row : All<DRMergePurchaseItem>()) PackSales::CheckIfFirstOpen(*row);
    StartSampleSeason(kLanternPass);
    PiggyBank().Model() = {.startTime = TimeUtils::NowTimeStamp(), .diamondCount = PiggyBankProxy::kHalf};
    PiggyBank().Save();
  }
  // Opens the page and returns its content, which is empty if there is nothing to sell.
  VisibleLines Open(const Page& page) {
    UIExtension::OpenUIForm(page.form, page.data);
    return ContentOf(page);
  }
  VisibleLines ContentOf(const Page& page) {
    hands_.Wait(2);
    const UGuiForm* form = UIExtension::GetUIForm(page.form);
    return form ? LinesOf(form->Object()) : VisibleLines();
  }
  void Close(int form) {
    UIExtension::CloseUIForm(form);
    hands_.Wait(0.7);
  }
  void Buy(const char* product) {
    const DRMergePurchaseItem& row = *DataTableUtils::GetPurchaseItem(product);
    CompletePurchase(row, PackRewards(row, StoreReasons(row)));
    hands_.Wait(0.5);
    Close(UIFormType::RewardDialog);
  }
  void TakeGift() {
    EndlessGiftManager::ReceiveReward(EndlessGiftManager::Next(1).front());
    hands_.Wait(0.5);
    Close(UIFormType::RewardDialog);
  }
};

TEST_F(OpenOffersTest, CloseOrFollowWhenSomethingIsSoldOrOver) {
  const auto energy =
      std::make_shared<MergePurchaseInitData>(MergePurchaseInitData{.DefaultTab = MergePurchaseInitData::Tab::Diamond});
  const auto pack = [](const char* product) { return std::make_shared<PackDialogData>(PackDialogData{product}); };
  const Page pages[] = {{UIFormType::MergePurchaseDialog, {}},
                        {UIFormType::MergePurchaseDialog, energy},
                        {UIFormType::SpecialOfferDialog, pack("NewArtistPack")},
                        {UIFormType::SpecialGiftDialog, pack("MiniBundle")},
                        {UIFormType::MergeAddDiamondDialog, {}},
                        {UIFormType::EndlessGiftDialog, {}},
                        {UIFormType::PiggyBankDialog, {}},
                        {UIFormType::GamePassExpDialog, GamePassExpDialog::Counter}};
  const std::pair<const char*, std::function<void()>> changes[] = {
      {"many days", [this] { hands_.ShiftClock(24 * 20); }},
      {"a pack", [this] { Buy("NewArtistPack"); }},
      {"another pack", [this] { Buy("MiniBundle"); }},
      {"gems for an ad", [this] { Buy("GemAd"); }},
      {"a gift", [this] { TakeGift(); }},
  };
  for (const Page& page : pages) {
    for (const auto& [name, change] : changes) {
      SCOPED_TRACE(engine::Format("form {0}, {1}", page.form, name));
      RenewOffers();
      EXPECT_FALSE(Open(page).empty());
      change();
      const VisibleLines open = ContentOf(page);
      Close(page.form);
      if (!open.empty()) ExpectUpToDate(open, Open(page));
      Close(page.form);
    }
  }
}

}  // namespace
}  // namespace game
