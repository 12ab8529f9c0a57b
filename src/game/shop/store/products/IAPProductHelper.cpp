#include "game/shop/store/products/IAPProductHelper.h"

#include <algorithm>

#include "engine/base/text/Format.h"
#include "engine/base/text/Text.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/DataTableUtils.h"
#include "game/player/PlayerHooks.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/store/products/AdOffers.h"
#include "game/shop/store/products/Checkout.h"
#include "game/shop/store/products/ProductBadge.h"
#include "game/shop/store/products/ProductCooldown.h"
#include "game/ui/UIExtension.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {
namespace {

// Returns an amount of money such as "100", or a number of items such as "x1".
std::string AmountOf(const DRMergePurchaseItem& row) {
  const int amount = std::max({row.Energy, row.Diamond, row.Coin});
  if (amount > 0) return engine::ToText(amount);
  return engine::Format("x{0}", engine::Split(row.MergeItems, ',').size());
}

std::string PriceText(const DRMergePurchaseItem& row) {
  const std::string price = engine::ToText(Shop().GetPrice(row));
  return row.PriceType == DRMergePurchaseItem::Money ? "$" + price : price;
}

std::string TextOf(const ProductCooldown& cooldown) {
  return cooldown.untilTomorrow ? TimeUtils::GetTimeFormatDisZero() : TimeUtils::FormatActivityTime(cooldown.seconds);
}

}  // namespace

void IAPProductHelper::OnCreated() {
  drPurchaseItem_ = DataTableUtils::GetPurchaseItem(ProductKey);
  if (DataTableUtils::IsConfigNull(drPurchaseItem_, ProductKey)) return Object().SetActive(false);
  Num->SetText(AmountOf(*drPurchaseItem_));
  for (PriceButton* button : {AdButton.Get(), DiamondButton.Get(), MoneyButton.Get()}) {
    engine::Button* pay = button ? button->Object().Get<engine::Button>() : nullptr;
    if (pay) UIExtension::AddClickListener(*pay, engine::On<&IAPProductHelper::ClickPurchase>(this));
  }
  if (Info) UIExtension::AddClickListener(*Info, engine::On<&IAPProductHelper::OpenInfo>(this));
}

int IAPProductHelper::PurchaseTimes() const {
  return drPurchaseItem_ ? Shop().GetPurchaseItemModel(*drPurchaseItem_).PurchaseTimes : 0;
}

PriceButton* IAPProductHelper::PayButton() const {
  switch (drPurchaseItem_->PriceType) {
    case DRMergePurchaseItem::Money:
      return MoneyButton.Get();
    case DRMergePurchaseItem::Gems:
      return DiamondButton.Get();
    case DRMergePurchaseItem::Ad:
      return AdButton.Get();
  }
  return nullptr;
}

void IAPProductHelper::Refresh() {
  if (!drPurchaseItem_) return;
  const std::optional<ProductCooldown> cooldown = CooldownOf(*drPurchaseItem_);
  PriceButton* shown = cooldown ? CountDownButton.Get() : PayButton();
  for (PriceButton* button : {AdButton.Get(), DiamondButton.Get(), MoneyButton.Get(), CountDownButton.Get()}) {
    if (button) button->Object().SetActive(button == shown);
  }
  ShowLimits(!cooldown);
  if (!shown) return;
  if (cooldown) return shown->Show(TextOf(*cooldown));
  if (drPurchaseItem_->PriceType != DRMergePurchaseItem::Ad) return shown->Show(PriceText(*drPurchaseItem_));
  if (Object().ActiveInTree()) AdOffers::Report(AdOffers::PlacementOf(*drPurchaseItem_));
}

void IAPProductHelper::ShowLimits(bool canBuy) {
  const ProductLimits limits = LimitsOf(*drPurchaseItem_);
  if (Dot) Dot->SetActive(canBuy && limits.coolDownSeconds > 0);
  if (!TimesCount) return;
  const int left = std::max(limits.timesPerDay - PurchaseTimes(), 0);
  TimesCount->Object().SetActive(limits.timesPerDay > 0);
  TimesCount->SetText(engine::Format("({0}/{1})", left, limits.timesPerDay));
}

void IAPProductHelper::ClickPurchase() {
  if (CooldownOf(*drPurchaseItem_)) return;
  Checkout::Buy(*drPurchaseItem_);
  IgnoreSecondTap(Object());
}

void IAPProductHelper::OpenInfo() {
  const std::string first = engine::Split(drPurchaseItem_->MergeItems, ',').front();
  PlayerHooks::Instance().ShowItemInfo(first, TLog::ItemInfoSource::MergePurchaseItemsList);
}

void StoryBoxProductHelper::Refresh() {
  if (!Row()) return;
  PurchaseItemModel& record = Shop().GetPurchaseItemModel(*Row());
  if (record.PurchaseTimes > 0 && TimeUtils::IsNewDay(record.LastPurchaseTime)) {
    record.PurchaseTimes = 0;
    Shop().SavePurchase();
  }
  IAPProductHelper::Refresh();
  const bool isOver = record.PurchaseTimes >= LimitsOf(*Row()).timesPerDay;
  StoryBoxCountDown->SetActive(isOver);
  if (isOver) StoryBoxCountDownText->SetText(TimeUtils::GetTimeFormatDisZero());
}

void StoryBoxProductHelper::ClickInfoButton() {
  if (!Row()) return;
  const std::string first = engine::Split(Row()->MergeItems, ',').front();
  PlayerHooks::Instance().ShowItemInfo(first, TLog::ItemInfoSource::StoryBoxProductHelper);
}

void SpecialGemProductHelper::Refresh() {
  constexpr auto kInPlaceOfAds = "Gem700";
  IAPProductHelper::Refresh();
  if (!Row()) return;
  if (ProductKey == kInPlaceOfAds) Object().SetActive(JLAdManager::BlockAds());
  if (Row()->PriceType == DRMergePurchaseItem::Ad) Object().SetActive(!JLAdManager::BlockAds());
  if (LabelMore) ProductBadge::Show(*Row(), *LabelMore, *More);
}

}  // namespace game
