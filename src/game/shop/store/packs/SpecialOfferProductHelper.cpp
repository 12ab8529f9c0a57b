#include "game/shop/store/packs/SpecialOfferProductHelper.h"

#include <algorithm>

#include "engine/ui/layout/RequirePart.h"
#include "game/core/LocalText.h"
#include "game/shop/grants/Grants.h"
#include "game/shop/packs/PackSales.h"
#include "game/shop/store/packs/NoAdsDialog.h"
#include "game/shop/store/products/Checkout.h"
#include "game/shop/store/products/ProductBadge.h"
#include "game/ui/UIExtension.h"

namespace game {

void SpecialOfferProductHelper::OnCreated() {
  UIExtension::AddClickListener(engine::RequirePart<engine::Button>(BuyButton->Object()),
                                engine::On<&SpecialOfferProductHelper::DoPurchase>(this));
}

void SpecialOfferProductHelper::Refresh(const DRMergePurchaseItem& row) {
  if (drPurchaseItem_ != &row) {
    drPurchaseItem_ = &row;
    Fill();
  }
  ShowTime();
}

void SpecialOfferProductHelper::ShowTime() {
  const int64_t left = PackSales::GetCountDown(drPurchaseItem_->ProductKey);
  HasTime->SetActive(left > 0);
  if (left > 0) CountDown->SetText(TimeUtils::FormatActivityTime(left));
}

void SpecialOfferProductHelper::Fill() {
  const DRMergePurchaseItem& row = *drPurchaseItem_;
  Title1->SetText(LocalText(row.ProductNameLocalID));
  BuyButton->Show("$" + row.Price);
  ProductBadge::Show(row, *LabelMore, *More);

  RewardList rewards = PackRewards(row, StoreReasons(row));
  const auto is = [](RewardType type) { return [=](const Reward& reward) { return reward.RewardType == type; }; };
  std::stable_partition(rewards.begin(), rewards.end(), is(RewardType::Diamond));
  if (OneBox) PutIntoBox(rewards);
  const auto [front, large] = Front();
  auto first = std::find_if(rewards.begin(), rewards.end(), is(large));
  if (first == rewards.end()) first = rewards.begin();
  if (front && first != rewards.end()) {
    Show(*front, *first);
    rewards.erase(first);
  }
  UIExtension::ResumeChildren(
      static_cast<int>(rewards.size()), RewardItem->Object(), *Rewards,
      [&](int i, engine::SceneObject& cell) { Show(*cell.Get<MergePurchaseItem>(), rewards[i]); });
}

void SpecialOfferProductHelper::Show(MergePurchaseItem& cell, const Reward& reward) const {
  OneBox ? cell.SetBoxData(reward, page) : cell.SetData(reward, page);
}

void SpecialOfferProductHelper::PutIntoBox(RewardList& rewards) {
  const auto first = std::find_if(rewards.begin(), rewards.end(),
                                  [](const Reward& reward) { return reward.RewardType == RewardType::Props; });
  if (first == rewards.end()) return;
  for (auto item = first + 1; item != rewards.end(); ++item) first->Num += item->Num;
  rewards.erase(first + 1, rewards.end());
}

std::pair<MergePurchaseItem*, RewardType> SpecialOfferProductHelper::Front() const {
  if (FirstDiamonds) return {FirstDiamonds.Get(), RewardType::Diamond};
  if (FirstEnergy) return {FirstEnergy.Get(), RewardType::Energy};
  return {FirstRewardItem.Get(), RewardType::Props};
}

void SpecialOfferProductHelper::DoPurchase() {
  if (sell) return sell();
  const DRMergePurchaseItem& row = *drPurchaseItem_;
  if (row.ProductKey != NoAdsDialog::kProductKey) return Checkout::Buy(row);
  NoAdsDialog::Open([&row] { Checkout::Buy(row); });
}

}  // namespace game
