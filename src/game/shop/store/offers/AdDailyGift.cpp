#include "game/shop/store/offers/AdDailyGift.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/base/text/Numbers.h"
#include "engine/store/Settings.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/ads/JLAdManager.h"
#include "game/core/LocalText.h"
#include "game/core/utils/TimeUtils.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/shop/store/products/AdOffers.h"
#include "game/ui/UIManager.h"
#include "game/ui/dialogs/rewards/CommonRewardDialog.h"
#include "game/ui/widgets/CommonRewardTip.h"

namespace game {
namespace {

constexpr auto kTimesToday = "daily_gift_do_time", kDay = "daily_gift_date";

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
  const bool isGems = rewards.front().type == "diamond";
  const int num = rewards.front().num, some = isGems ? 200 : 100, many = isGems ? 400 : 300;
  if (num > many) return isGems ? "gems-3" : "coins-3";
  if (num > some) return isGems ? "gems-2" : "coins-2";
  return isGems ? "gems-1" : "coins-1";
}

}  // namespace

void DailyGiftRewardItem::SetRewardData(std::vector<IAPRewardsItem> rewards, bool isTaken) {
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

int AdDailyGift::CurTime() {
  return engine::Settings::Instance().GetInt(kTimesToday);
}

void AdDailyGift::UpdateCurTime() {
  engine::Settings& settings = engine::Settings::Instance();
  if (!TimeUtils::IsNewDay(settings.GetObject<engine::DateTime>(kDay).value_or(engine::DateTime()))) return;
  settings.SetObject(kDay, engine::DateTime::Now());
  settings.SetInt(kTimesToday, 0);
}

void AdDailyGift::RefreshGiftView() {
  Object().SetActive(!JLAdManager::BlockAds());
  if (!Object().Active()) return;
  UpdateCurTime();
  const int taken = CurTime();
  for (int i = 0; i < Steps(); ++i) dailyGiftRewardItems[i]->SetRewardData(AtStep(rewards, i + 1), taken > i);
  rectProgress->SetFill(static_cast<float>(std::min(taken, Steps())) / static_cast<float>(Steps()));
  btnGetGfit->SetActive(taken < Steps());
  redDot->SetActive(taken < Steps());
  btnTimesOver->SetActive(taken >= Steps());
  if (taken < Steps() && Object().ActiveInTree()) AdOffers::Report(AdsTuKey::kShopGetDailyGift);
}

void AdDailyGift::OnClickGetGift() {
  if (CurTime() >= Steps()) return;
  // The ad pays even if the store has closed.
  const auto pay = [rewards = rewards, self = engine::Ref<AdDailyGift>(this)] {
    UpdateCurTime();
    engine::Settings::Instance().SetInt(kTimesToday, CurTime() + 1);
    const std::vector<IAPRewardsItem> step = AtStep(rewards, CurTime());
    if (!step.empty()) CommonRewardDialog::ShowDialog(Count(step, "diamond"), Count(step, "coin"), "daily_gift");
    if (self) self->RefreshGiftView();
  };
  JLAdManager::Instance().ShowRewardedAD(AdsTuKey::kShopGetDailyGift, pay);
}

void AdDailyGift::OnBtnTimesOverClick() {
  UIManager::Toast(LocalText("20132"));
}

}  // namespace game
