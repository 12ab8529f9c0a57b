#include "game/orders/bar/PnlLimitTimeOrderReward.h"

#include "engine/base/run/Log.h"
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
  const DRMergeItem* item = own == std::end(kOwnIds) ? ItemConfig::GetMergeItem(id) : nullptr;
  imgItem->Object().SetActive(item || own != std::end(kOwnIds));
  if (item) {
    imgItem->SetSprite(GetItemUISprite(item));
  } else if (own != std::end(kOwnIds)) {
    imgItem->SetPicture(own->second);
  } else {
    engine::Log::Error("configId can not find :" + id);
  }
  txtNum->SetText("x" + engine::ToText(count));
}

size_t FillRewards(const DRMergeOrder& order, PnlLimitTimeOrderRewardItem& original, engine::SceneObject& list) {
  const std::vector<StringInt> rewards = DataTableUtils::ParseStringIntArray(order.LimitTimeReward, ';', ',');
  UIExtension::ResumeChildren(static_cast<int>(rewards.size()), original.Object(), list,
                              [&](int i, engine::SceneObject& cell) {
                                const StringInt& reward = rewards[static_cast<size_t>(i)];
                                cell.Get<PnlLimitTimeOrderRewardItem>()->Init(reward.strValue, reward.nValue);
                              });
  return rewards.size();
}

void PnlLimitTimeOrderReward::Show(const DRMergeOrder& order) {
  order_ = &order;
  PlaceByRewardCount(FillRewards(order, *ItemTemplate, *Rewards));
  TxtCountdown->Follow([&order] { return OrderTerms::GetTimeRewardLeftSeconds(order); }, [] { Orders().Changed(); });
}

void PnlLimitTimeOrderReward::StopCountdown() {
  TxtCountdown->Stop();
}

// The more rewards there are, the higher the panel begins.
void PnlLimitTimeOrderReward::PlaceByRewardCount(size_t count) {
  if (arrYPos.empty() || count == 0) return;
  engine::Place& place = Object().Place();
  place.SetAnchored({place.Anchored().x, arrYPos[count <= arrYPos.size() ? count - 1 : 0]});
  place.SetHeight(BgBottomAdd + ItemTemplate->Object().Place().Height() * static_cast<float>(count));
}

void PnlLimitTimeOrderReward::OnBtnClick() {
  UIExtension::OpenUIForm<OrderTimeLimitRewardDialog>(order_->OrderId, true);
}

}  // namespace game
