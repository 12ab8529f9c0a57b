#include "game/passes/daily/BoutiqueDayDialog.h"

#include <algorithm>

#include "engine/scene/Every.h"
#include "game/analytics/events/PassEvents.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/DataTableUtils.h"
#include "game/merge/board/MainBoard.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/grants/Grants.h"
#include "game/shop/grants/IAPManager.h"
#include "game/ui/FormQueue.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {
namespace {

constexpr auto kEvent = "boutiqueday", kGoldRow = "BoutiqueDay";

int64_t SecondsLeft() {
  return BoutiqueDay().HasStarted() ? BoutiqueDay().GetCountDown() : 0;
}

const DRMergePurchaseItem& Gold() {
  return *DataTableUtils::GetPurchaseItem(kGoldRow);
}

}  // namespace

// ---- the track

engine::Value BoutiqueDayDialog::Sample() {
  constexpr int kTickets = 8;
  const auto today = TimeUtils::GetToday().ToCalendar();
  BoutiqueDay().Model() = {
      .startYear = today.year, .startMonth = today.month, .startDay = today.day, .goldenTicket = kTickets};
  BoutiqueDay().Save();
  return {};
}

void BoutiqueDayDialog::OnInit(const engine::Value& userData) {
  TrackPage::OnInit(userData);
  UIExtension::AddClickListener(*CloseButton, [this] { Close(); });
}

void BoutiqueDayDialog::BeforeScaleAnimation(const engine::Value&) {
  const auto progress = BoutiqueDay().GetBoutiqueDayProgress();
  const int reached = BoutiqueDay().GetReachedLevel(), next = BoutiqueDay().NextToClaim();
  LevelText->SetText(engine::ToText(progress.level));
  ProgressText->SetText(engine::ToText(progress.tickets) + "/" + engine::ToText(progress.needed));
  const float part = static_cast<float>(progress.tickets) / static_cast<float>(std::max(progress.needed, 1));
  LevelProgress->SetFill(std::min(part, 1.0f));
  CountDown->Follow(SecondsLeft, [this] { Close(); });
  ShowLine(static_cast<float>(reached));
  CentreOn(std::max(next, 1));
  RefreshDisplayedItem();
  TLog::EventGamepassPageShow(reached, next > 0, BoutiqueDay().Model().purchased);
}

void BoutiqueDayDialog::RefreshDisplayedItem() {
  TrackPage::RefreshDisplayedItem();
  UnlockButton->SetActive(!BoutiqueDay().Model().purchased);
  UnlockedButton->SetActive(BoutiqueDay().Model().purchased);
}

void BoutiqueDayDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  TrackPage::OnClose(isShutdown, userData);
  if (isShutdown) return;
  BoutiqueDayEndDialog::EndRun();
  Orders().Changed();
}

// ---- its gold row

void BoutiqueDayUnlockDialog::BeforeScaleAnimation(const engine::Value&) {
  Sell(Gold().ProductIdAndroid, kGoldRow);
  priceText->SetText("$" + engine::ToText(Shop().GetPrice(Gold())));
  Start(engine::Every(1, [this] {
    if (!BoutiqueDay().HasStarted()) Close();  // nothing is left to buy
  }));
}

void BoutiqueDayUnlockDialog::RegisterProducts() {
  const auto isOwned = [](const std::string&) { return BoutiqueDay().Model().purchased; };
  const auto give = [](const std::string&) {
    BoutiqueDay().OnPurchased();
    CompletePurchase(Gold(), {});
    TLog::EventGamepassPurchase();
    BoutiqueDayEndDialog::EndRun();  // it has waited if the payment is late
  };
  IAPManager::Instance().AddProductGroup(kGoldRow, {isOwned, give});
}

// ---- its beginning and its end

void BoutiqueDayStartDialog::BeforeScaleAnimation(const engine::Value&) {
  CountDownText->Follow(SecondsLeft);
  TLog::EventStartDialogShow(kEvent);
}

void BoutiqueDayStartDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  if (!isShutdown) Orders().Changed();
}

void BoutiqueDayEndDialog::EndRun() {
  if (BoutiqueDay().HasStarted() || IAPManager::IsPaymentPending(kGoldRow)) return;
  const int level = BoutiqueDay().GetReachedLevel();
  MainBoard::Instance().ClearBoutiqueDayItems();
  const GrantedRewards gift = BoutiqueDay().EndActivity();
  if (gift.empty()) return;
  FormQueue::Instance().OpenInTurn(UIFormType::BoutiqueDayEndDialog, std::make_shared<GrantedRewards>(gift));
  TLog::EventEndDialogShow(kEvent, level);
}

void BoutiqueDayEndDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  const auto gift = UserData().Object<GrantedRewards>();
  BaseDialog::OnClose(isShutdown, userData);
  if (isShutdown) return;
  if (gift) RewardDialog::Open(std::exchange(*gift, {}));
  Orders().Changed();
}

}  // namespace game
