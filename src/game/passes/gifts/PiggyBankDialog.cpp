#include "game/passes/gifts/PiggyBankDialog.h"

#include "game/core/LocalText.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/DataTableUtils.h"
#include "game/data/rows/ShopRows.h"
#include "game/passes/gifts/PiggyBankProxy.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/grants/Grants.h"
#include "game/shop/grants/IAPManager.h"
#include "game/tasks/dialog/TaskDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {
namespace {

constexpr auto kPiggyBank = "PiggyBank";

const DRMergePurchaseItem& Product() {
  return *DataTableUtils::GetPurchaseItem(kPiggyBank);
}

}  // namespace

engine::Value PiggyBankDialog::Sample() {
  constexpr int kGems = 640;
  PiggyBank().Model().startTime = TimeUtils::NowTimeStamp();
  PiggyBank().AddDiamond(kGems);
  return {};
}

void PiggyBankDialog::BeforeScaleAnimation(const engine::Value&) {
  Sell(Product().ProductIdAndroid, kPiggyBank);
  constexpr float kEmpty = 14 / 230.0f;
  constexpr int kOffHalf = 75, kOffFull = 84;
  const int count = PiggyBank().Model().diamondCount;
  const bool isHalf = PiggyBank().CanBeBought(), isFull = PiggyBank().IsPiggyBankFull();
  CountText->SetText(engine::ToText(count));
  ProgressBar_->SetFill(
      engine::Mix(kEmpty, 1.0f, static_cast<float>(count) / static_cast<float>(PiggyBankProxy::FULL_DIAMOND)));
  Reached->SetActive(isHalf);
  Unreached->SetActive(!isHalf);
  FullReached->SetActive(isFull);
  FullUnreached->SetActive(!isFull);
  DescText->SetText(LocalText(isHalf ? "65314" : "65313"));
  GoText->SetText(isHalf ? "$" + engine::ToText(Shop().GetPrice(Product())) : LocalText("64024"));
  DiscountBadge->SetActive(isHalf);
  DiscountText->SetText(LocalText("65317", isFull ? kOffFull : kOffHalf));
  CountDownText->SetFormat(Countdown::AsClock);
  CountDownText->Follow([] { return PiggyBank().GetCountDown(); }, [this] { Close(); });
}

void PiggyBankDialog::ClickInfo() {
  UIExtension::OpenUIForm<PiggyBankInfoDialog>();
}

void PiggyBankDialog::ClickGo() {
  if (PiggyBank().CanBeBought()) return RequestPayment();
  if (!TryClaim()) return;
  Close();
  TaskDialog::Open("piggy_bank");
}

void PiggyBankDialog::RegisterProducts() {
  const auto isOwned = [](const std::string&) { return PiggyBank().Model().purchased; };
  const auto give = [](const std::string& productId) {
    const GrantedRewards gems = PiggyBank().OnPiggyBankPurchased();
    CountPurchase(productId);
    RewardDialog::Open(gems);
  };
  IAPManager::Instance().AddProductGroup(kPiggyBank, {isOwned, give});
}

}  // namespace game
