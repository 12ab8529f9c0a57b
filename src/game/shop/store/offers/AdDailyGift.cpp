#include "game/shop/store/offers/AdDailyGift.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/base/text/Numbers.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/ads/JLAdManager.h"
#include "game/core/LocalText.h"
#include "game/core/utils/DailyCounter.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/shop/store/products/AdOffers.h"
#include "game/ui/UIManager.h"
#include "game/ui/dialogs/rewards/CommonRewardDialog.h"
#include "game/ui/widgets/CommonRewardTip.h"

namespace game {
namespace {

DailyCounter Taken() {
  return DailyCounter("daily_gift");
}

int Count(const std::vector<IAPRewardsItem>& rewards, const char* type) {
  int count = 0;
  for (const IAPRewardsItem& reward : rewards) count += reward.type == type ? reward.num : 0;
  return count;
}

std::vector<IAPRewardsItem> AtStep(const std::vector<IAPRewardsItem>& rewards, int step) {
  std::vector<IAPRewardsItem> found;
  std::copy_if(rewards.begin(), rewards.end(), std::back_inserter(found),
               [=](const IAPRewardsItem& reward) { return reward.times == step; });
  return found;
}

const char* PictureOf(const std::vector<IAPRewardsItem>& rewards, bool isTaken) {
  if (rewards.size() > 1) return isTaken ? "gift-open" : "gift";
  return rewards.front().type == "diamond" ? "gem" : "coin";
}

}  // namespace

void DailyGiftRewardItem::Show(std::vector<IAPRewardsItem> rewards, bool isTaken) {
  rewards_ = std::move(rewards);
  engine::RequirePart<engine::Button>(Object()).SetInteractable(rewards_.size() > 1);
  objGou->SetActive(isTaken && rewards_.size() == 1);  // a box that was opened needs no tick
  if (rewards_.empty()) return;
  imgReward->SetPicture(PictureOf(rewards_, isTaken));
  txtRewardNum->SetText(rewards_.size() > 1 ? "" : engine::ToText(rewards_.front().num));
}

void DailyGiftRewardItem::OnRewardClick() {
  RewardList inside;
  for (const auto& [type, id] : {std::pair("coin", "2"), std::pair("diamond", "3")}) {
    if (const int count = Count(rewards_, type)) inside.push_back(RewardHelper::MakeReward(id, count));
  }
  CommonRewardTip::Show(Object(), "", inside);
}

void AdDailyGift::Refresh() {
  Object().SetActive(!JLAdManager::BlockAds());
  if (!Object().Active()) return;
  const int taken = Taken().Count();
  for (int i = 0; i < Steps(); ++i) dailyGiftRewardItems[i]->Show(AtStep(rewards, i + 1), taken > i);
  rectProgress->SetFill(static_cast<float>(std::min(taken, Steps())) / static_cast<float>(Steps()));
  btnGetGfit->SetActive(taken < Steps());
  btnTimesOver->SetActive(taken >= Steps());
  if (taken < Steps() && Object().ActiveInTree()) AdOffers::Report(AdsTuKey::kShopGetDailyGift);
}

void AdDailyGift::OnClickGetGift() {
  if (Taken().Count() >= Steps()) return;
  // The ad pays even if the store has closed.
  const auto pay = [rewards = rewards, self = engine::Ref<AdDailyGift>(this)] {
    Taken().Add();
    const std::vector<IAPRewardsItem> step = AtStep(rewards, Taken().Count());
    if (!step.empty()) CommonRewardDialog::ShowDialog(Count(step, "diamond"), Count(step, "coin"), "daily_gift");
    if (self) self->Refresh();
  };
  JLAdManager::Instance().ShowRewardedAD(AdsTuKey::kShopGetDailyGift, pay);
}

void AdDailyGift::OnBtnTimesOverClick() {
  UIManager::Toast(LocalText("20132"));
}

}  // namespace game
