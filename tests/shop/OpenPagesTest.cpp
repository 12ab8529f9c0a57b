#include <regex>
#include <set>

#include "engine/base/text/Format.h"
#include "engine/ui/graphics/Image.h"
#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/passes/gifts/EndlessGiftManager.h"
#include "game/passes/gifts/PiggyBankProxy.h"
#include "game/passes/season/dialogs/GamePassExpDialog.h"
#include "game/passes/season/dialogs/StartSampleSeason.h"
#include "game/shop/grants/Grants.h"
#include "game/shop/packs/dialogs/PackDialog.h"
#include "shop/store/StoreTest.h"

namespace game {
namespace {

using Content = std::multiset<std::string>;

// Replaces times by "0" or "time", because a second may have passed since the last look.
std::string WithoutTimes(const std::string& text) {
  static const std::regex kOver("0m 0s|00:00:00"), kTime(R"(\d+[dhm] \d+[hms]|\d+(:\d\d)+)");
  return std::regex_replace(std::regex_replace(text, kOver, "0"), kTime, "time");
}

// Adds all texts and pictures that the object shows.
void AddContent(const engine::SceneObject& object, Content& content) {
  if (!object.Active()) return;
  if (const auto* label = object.Get<engine::Label>()) {
    content.insert(object.Name() + ": " + WithoutTimes(label->Text()));
  }
  const auto* image = object.Get<engine::Image>();
  if (image && image->Sprite()) content.insert(object.Name() + ": " + image->Sprite()->Name());
  for (int i = 0; i < object.ChildCount(); ++i) AddContent(object.Child(i), content);
}

class OpenPagesTest : public StoreTest {
 protected:
  struct Page {
    int form;
    engine::Value data;
  };
  // Puts everything on sale, begins a season and fills the piggy bank.
  static void Renew() {
    Shop().Model().PurchaseItems.clear();
    for (const DRMergePurchaseItem* row : All<DRMergePurchaseItem>()) Shop().CheckIfFirstOpen(*row);
    StartSampleSeason(kLanternPass);
    PiggyBank().Model() = {.startTime = TimeUtils::NowTimeStamp(), .diamondCount = PiggyBankProxy::kHalf};
    PiggyBank().Save();
  }
  // Opens the page and returns its content, which is empty if there is nothing to show.
  Content Open(const Page& page) {
    UIExtension::OpenUIForm(page.form, page.data);
    return ContentOf(page);
  }
  Content ContentOf(const Page& page) {
    hands_.Wait(2);
    Content content;
    if (const UGuiForm* form = UIExtension::GetUIForm(page.form)) AddContent(form->Object(), content);
    return content;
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
};

// A page that was open during a change has to show the same as one that is opened afterwards, or to close.
TEST_F(OpenPagesTest, ShowTheSameAsFreshOnes) {
  using Tab = MergePurchaseInitData::Tab;
  const auto store = [](Tab tab) {
    return std::make_shared<MergePurchaseInitData>(MergePurchaseInitData{.DefaultTab = tab});
  };
  const auto pack = [](const char* product) { return std::make_shared<PackDialogData>(PackDialogData{product}); };
  const Page pages[] = {{UIFormType::MergePurchaseDialog, store(Tab::Dollar)},
                        {UIFormType::MergePurchaseDialog, store(Tab::Diamond)},
                        {UIFormType::SpecialOfferDialog, pack("NewArtistPack")},
                        {UIFormType::SpecialGiftDialog, pack("MiniBundle")},
                        {UIFormType::MergeAddEnergyDialog, {}},
                        {UIFormType::MergeAddDiamondDialog, {}},
                        {UIFormType::DailyBounsDialog, {}},
                        {UIFormType::EndlessGiftDialog, {}},
                        {UIFormType::LuckyWheelDialog, {}},
                        {UIFormType::PiggyBankDialog, {}},
                        {UIFormType::LevelPassDialog, {}},
                        {UIFormType::GamePassExpDialog, GamePassExpDialog::Counter}};
  const std::pair<const char*, std::function<void()>> changes[] = {
      {"midnight", [this] { hands_.ShiftClock(24); }},
      {"many days", [this] { hands_.ShiftClock(24 * 20); }},
      {"a pack", [this] { Buy("NewArtistPack"); }},
      {"another pack", [this] { Buy("MiniBundle"); }},
      {"an ad", [this] { Buy("GemAd"); }},
      {"a gift",
       [this] {
         EndlessGiftManager::ReceiveReward(EndlessGiftManager::Next(1).front(), {});
         hands_.Wait(0.5);
         Close(UIFormType::RewardDialog);
       }},
  };
  for (const Page& page : pages) {
    for (const auto& [name, change] : changes) {
      SCOPED_TRACE(engine::Format("form {0}, {1}", page.form, name));
      Renew();
      EXPECT_FALSE(Open(page).empty());
      change();
      const Content open = ContentOf(page);
      Close(page.form);
      if (!open.empty()) {
        EXPECT_EQ(open, Open(page));
      }
      Close(page.form);
    }
  }
}

}  // namespace
}  // namespace game
