#include "game/tasks/shortage/NotEnoughCoinDialog.h"

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/LevelEvents.h"
#include "game/analytics/events/PageEvents.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/analytics/events/WalletEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/FindRow.h"
#include "game/merge/board/TaskTerms.h"
#include "game/passes/wheels/ChristSpinManager.h"
#include "game/player/profile/UserProxy.h"
#include "game/scenes/WayToCounter.h"
#include "game/shop/store/MergePurchaseDialog.h"
#include "game/tasks/shortage/HeldOfNeeded.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

constexpr auto kPopup = "coin_shortage_popup";

// Offers the lucky wheel once a day, if the player's experiment group has it.
void OfferSpin() {
  constexpr int kCoinsShort = 2;
  ChristSpinManager& spins = ChristSpinManager::Instance();
  if (ABTestHelper::Instance().LuckySpinActivity() <= 0 || !spins.TaskNeedOpen()) return;
  if (spins.HasCount()) UIExtension::OpenUIForm(UIFormType::ChristLuckySpinDialog, kCoinsShort);
  spins.SetTaskOpened();
}

}  // namespace

void NotEnoughCoinDialog::Open(const DRTaskList& task) {
  UIExtension::OpenUIForm<NotEnoughCoinDialog>(task.Id, true);
  TLog::GameEntrance(kPopup, "show", engine::ToText(task.Id));
}

engine::Value NotEnoughCoinDialog::Sample() {
  return All<DRTaskList>().front()->Id;
}

void NotEnoughCoinDialog::OnInit(const engine::Value& userData) {
  BaseDialog::OnInit(userData);
  fullHeight_ = Panel->Place().Height();
}

void NotEnoughCoinDialog::BeforeScaleAnimation(const engine::Value& userData) {
  constexpr int kFirstLevelWithStart = 4;
  constexpr float kStartHeight = 62;
  const bool hasStart = User().MergeLevel() >= kFirstLevelWithStart;
  Botton->SetActive(hasStart);
  Panel->Place().SetHeight(hasStart ? fullHeight_ : fullHeight_ - kStartHeight);
  const DRTaskList* task = FindRow<DRTaskList>(userData.Get<int>().value_or(0));
  price_ = task ? TaskTerms::GetUnlockCost(*task) : 0;
  ShowHeld();
  AddEventListener(EventId::CoinsChanged, engine::On<&NotEnoughCoinDialog::OnCoins>(this));
  TLog::CoinLackShow();
}

void NotEnoughCoinDialog::ShowHeld() {
  engine::RequirePart<engine::Label>(*Have, "Text").SetText(HeldOfNeeded(User().Model().CoinCount, price_));
}

void NotEnoughCoinDialog::OnCoins(engine::Args&) {
  ShowHeld();
  if (User().Model().CoinCount >= price_) Close();
}

void NotEnoughCoinDialog::OnClickStart() {
  if (!TryClaim()) return;
  Close();
  UIExtension::CloseUIForm(UIFormType::TaskDialog);
  GoToCounter();
  TLog::MergePageShow(kPopup, UserData().Get<int>().value_or(0));
  TLog::ThinkingShowPageMerge();
  TLog::CoinLackClick();
}

void NotEnoughCoinDialog::OnClickStore() {
  constexpr int kCoinsShort = 12, kShown = 7;
  TLog::StoreShowNew("NotEnoughCoinDialog" + engine::ToText(TimeUtils::GetTimeStampMilSeconds()),
                     TLog::StoreShowSourceFrom::NoCoin);
  TLog::StoreImpression(kCoinsShort);
  MergePurchaseDialog::Open({});
  TLog::ThinkingShopShow(kShown, "", "MergePurchaseDialog", TLog::StoreShowSourceFrom::NotEnoughCoinDialog);
  TLog::CoinLackClick();
}

void NotEnoughCoinDialog::OnClickClose() {
  if (!TryClaim()) return;
  Close();
  TLog::GameEntrance(kPopup, "cancel", "");
  OfferSpin();
}

}  // namespace game
