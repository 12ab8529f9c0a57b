#include "game/orders/bar/PnlLimitTimeOrderReward.h"

#include "game/data/DataTableUtils.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/OrderTerms.h"
#include "game/orders/dialogs/OrderTimeLimitRewardDialog.h"
#include "game/ui/UIExtension.h"

namespace game {

void PnlLimitTimeOrderRewardItem::Init(const std::string& id, int count) {
  constexpr std::pair<std::string_view, std::string_view> kOwnIds[] = {{"1", "gem"}, {"2", "energy"}, {"3", "coin"}};
  const auto own =
      std::find_if(std::begin(kOwnIds), std::end(kOwnIds), [&](const auto& one) { return one.first == id; });
  if (own != std::end(kOwnIds)) {
    imgItem->SetPicture(own->second);
  } else {
    imgItem->SetSprite(GetItemUISprite(id));
  }
  txtNum->SetText("x" + engine::ToText(count));
}

void ShowTimeBonus(const DRMergeOrder& order, PnlLimitTimeOrderRewardItem& original, engine::SceneObject& list) {
  const std::vector<StringInt> rewards = DataTableUtils::ParseStringIntArray(order.LimitTimeReward, ';', ',');
  UIExtension::ResumeChildren(static_cast<int>(rewards.size()), original.Object(), list,
                              [&](int i, engine::SceneObject& cell) {
                                const StringInt& reward = rewards[static_cast<size_t>(i)];
                                cell.Get<PnlLimitTimeOrderRewardItem>()->Init(reward.strValue, reward.nValue);
                              });
}

void PnlLimitTimeOrderReward::Show(const DRMergeOrder& order) {
  order_ = &order;
  ShowTimeBonus(order, *ItemTemplate, *Rewards);
  txtCountdown->Follow([&order] { return OrderTerms::GetTimeRewardLeftSeconds(order); }, [] { Orders().Changed(); });
}

void PnlLimitTimeOrderReward::OnBtnClick() {
  UIExtension::OpenUIForm<OrderTimeLimitRewardDialog>(order_->OrderId, true);
}

}  // namespace game
