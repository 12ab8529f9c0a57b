#include "engine/base/run/Clock.h"
#include "engine/base/run/Random.h"
#include "forms/FormsTest.h"
#include "framework/data/DataTableComponent.h"
#include "framework/forms/FormClasses.h"
#include "game/core/GameEntry.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/rows/StartRows.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/rewards/ItemManager.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/offers/DailyOffers.h"
#include "game/ui/FormQueue.h"
#include "support/VisibleLines.h"

namespace game {
namespace {

// Leaves the player with that many coins, diamonds and units of energy.
template <int count>
void Own() {
  User().AddCoin(count - Coins(), true, CoinTransferScene::MergeCoin);
  User().AddDiamond(count - Gems(), {.scene = DiamondTransferScene::MergeDiamond});
  Power().AddPower(PowerSceneType::PowerItem, count - Energy(), true);
  Power().CostPower(CostPowerScene::MergeItem, Energy() - count, true, "", "");
}

void BuyAllOffers() {
  for (const DailyOffer& offer : std::vector(Shop().Model().DailyOffers)) {
    while (offer->Left() > 0) DailyOffers::Give(*offer);
  }
}

template <int hours>
void PassTime() {
  engine::Clock& clock = engine::Clock::Instance();
  clock.SetUnixMs(clock.UnixMs() + std::chrono::hours(hours));
}

// What can happen while a page is open.
constexpr struct {
  const char* name;
  void (*happen)();
  bool inStore;  // the player does it in the store, which opens above the page
} kChanges[] = {
    {"has spent everything", Own<0>, true},
    {"has become rich", Own<50'000>, true},
    {"has got unlimited energy", [] { Power().AddInfinitePower(TimeUtils::HourSeconds); }, true},
    {"has bought all offers", BuyAllOffers, true},
    {"has renewed the offers", [] { DailyOffers::ResetDailyOffers(true); }, true},
    {"has lost all lives", [] { User().AddLive(-User().Model().LiveCount); }},
    {"has got all lives", [] { User().AddLive(UserModel::MAX_LIVE_POINT); }},
    {"has got boosters",
     [] {
       ItemManager::GetReward({4, 1}, "test");
     }},
    {"has waited for 8 hours", PassTime<8>},
    {"has waited for a day", PassTime<24>},
    {"has waited for 5 days", PassTime<5 * 24>},
};

// Leaves out the home page, which suggests another pack at each visit, and the rewards of a new level, which the player
// gets as they were offered.
bool IsPage(const DRUIForm& form) {
  const bool isSettled = form.Id == UIFormType::UIMainForm || form.Id == UIFormType::LevelUpRewardDialog;
  return !isSettled && (form.UIGroupName == "Dialog" || form.UIGroupName == "Default");
}

class OpenPagesTest : public FormsTest {
 protected:
  // Opens the page, lets the change happen and returns what the player then sees of the page: nothing if it
  // has closed.
  VisibleLines Open(
      int formId, const engine::Value& data, bool inStore, void (*happen)() = [] {}) {
    CloseAll();
    engine::Random::Instance().Seed(1);
    FormQueue::Instance().Open(formId, data);
    hands_.Wait(2);
    const bool opensStore = inStore && formId != UIFormType::MergePurchaseDialog;
    if (opensStore) UIExtension::OpenUIForm(UIFormType::MergePurchaseDialog);
    hands_.Wait(0.5);
    happen();
    hands_.Wait(0.5);
    if (opensStore) UIExtension::CloseUIForm(UIFormType::MergePurchaseDialog);
    hands_.Wait(2);
    const UGuiForm* form = UIExtension::GetUIForm(formId);
    return form ? LinesOf(form->Object()) : VisibleLines();
  }
  // What closes may open something else.
  void CloseAll() {
    for (bool any = true; any;) {
      any = false;
      for (const DRUIForm* form : GameEntry::DataTable().Table<DRUIForm>()->All()) {
        UGuiForm* open = IsPage(*form) ? UIExtension::GetUIForm(form->Id) : nullptr;
        if (open) open->Close();
        any = any || open;
      }
      hands_.Wait(0.5);
    }
  }
};

// Whatever changes, an open page either closes or looks like one that opens afterwards.
TEST_F(OpenPagesTest, EveryPageFollowsWhatChanges) {
  PlayerHooks::Instance().PassTaskDone.Clear();  // the sample of a pass has tasks that these changes would finish
  User().SetMergeLevel(16);
  for (const DRUIForm* form : GameEntry::DataTable().Table<DRUIForm>()->All()) {
    if (!IsPage(*form) || !framework::FormClasses::Instance().Has(form->AssetName)) continue;
    const engine::Value data = framework::FormClasses::Instance().SampleOf(form->AssetName);
    Open(form->Id, data, false);  // some pages are different the first time
    for (const auto& change : kChanges) {
      SCOPED_TRACE(form->AssetName + ", after the player " + change.name);
      const VisibleLines stays = Open(form->Id, data, change.inStore, change.happen);
      if (stays.empty()) continue;
      const VisibleLines opens = Open(form->Id, data, change.inStore);
      ExpectUpToDate(stays, opens);
    }
  }
}

}  // namespace
}  // namespace game
