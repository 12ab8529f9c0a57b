#include "game/shop/premium/PremiumDialogs.h"

#include <iterator>

#include "engine/base/run/PerRun.h"
#include "engine/base/run/Random.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/player/rewards/ItemManager.h"
#include "game/scenes/Site.h"
#include "game/scenes/web/WebViewController.h"
#include "game/shop/grants/PremiumUserManager.h"
#include "game/shop/thanks/PurchaseSuccessItemType.h"
#include "game/tasks/dialog/TaskDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

engine::PerRun<bool> previewShown;

}  // namespace

// ---- the offer

void PremiumUserPurchaseDialog::OnPreviewShown() {
  *previewShown = true;
}

void PremiumUserPurchaseDialog::CheckShowPremiumUserPurchaseDialog() {
  if (!*previewShown) return;
  *previewShown = false;
  UIExtension::OpenUIForm<PremiumUserPurchaseDialog>(AfterPreview, true);
}

void PremiumUserPurchaseDialog::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  TLog::PremiumPopup("show", userData.Get<int>().value_or(0), "");
}

void PremiumUserPurchaseDialog::OnClickPurchase() {
  TLog::PremiumPopup("purchase", UserData().Get<int>().value_or(0), "");
}

void PremiumUserPurchaseDialog::OnClickClose() {
  Close();
  if (PremiumUserManager::Get(PremiumUserManager::HasSubscribedNewStory)) return;
  PremiumUserManager::Set(PremiumUserManager::HasSubscribedNewStory, true);
  PremiumUserManager::SetSubscribeNewStoryTime(engine::DateTime::Now());
  UIExtension::OpenUIForm(UIFormType::NewStorySubscriptionDialog, {}, true);
}

// ---- friends

void PremiumUserGotDialog::OnButtonClick() {
  if (!TryClaim()) return;
  Close();
  PremiumUserManager::CheckDailyReward(true);
}

void PremiumUserCell::OnButtonClick() {
  UIExtension::OpenUIForm<PremiumUserDescDialog>({}, true);
}

void PremiumUserDescDialog::OnContactUs() {
  Close();
  WebViewController::Instance().openWebView(Site::Address("/feedback/index.html"), "");
}

void PremiumUserDailyRewardDialog::OnTapToGet() {
  constexpr PurchaseSuccessItemType kBoosters[] = {PurchaseSuccessItemType::Bomb, PurchaseSuccessItemType::ColorBomb,
                                                   PurchaseSuccessItemType::Lollipop, PurchaseSuccessItemType::Switch};
  constexpr int kHalfAnHour = 1800;
  constexpr auto kSource = "daily_premium_user";
  if (!TryClaim()) return;
  PremiumUserManager::SetDailyRewardTaken();
  const PurchaseSuccessItemType booster =
      kBoosters[engine::Random::Instance().Range(0, static_cast<int>(std::size(kBoosters)))];
  ItemManager::GetReward({static_cast<int>(booster), 1}, kSource);
  ItemManager::GetReward({static_cast<int>(PurchaseSuccessItemType::FreeLives), kHalfAnHour}, kSource);
  Close();
  if (UserData().Get<bool>().value_or(false)) TaskDialog::Open("premium_user");
}

}  // namespace game
