#include <algorithm>
#include <iterator>

#include "engine/base/text/Format.h"
#include "game/ads/JLAdManager.h"
#include "game/core/testing/DebugLogHelper.h"
#include "game/debug/console/Commands.h"
#include "game/player/rewards/Promotions.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

template <class Answer>
void Request(const std::string& action, const std::string& task, const std::string& body = "") {
  RequestPromotion<Answer>(action, task, body)
      .Then([=](const Answer& answer) {
        DebugLogHelper::RawLogCommond("promotion " + action + ": " + engine::ToJson(answer));
        if constexpr (requires { answer.GetRewardId(); }) {
          UIManager::Toast("Won: " + answer.GetRewardId());
        } else {
          UIManager::Toast("The answer is in the log");
        }
      })
      .Fail([](const std::string& error) { UIManager::Toast(error); });
}

template <class Answer>
void RequestOnly(const std::string& action, const std::string& task) {
  Request<Answer>(action, task);
}

void SendAddress(const std::string& action, const std::string& task) {
  const PromotionInfoUpload home{
      .address = "1 Harbour Steps", .email = "mila@brightwick.example", .name = "Mila", .uid = "tester"};
  Request<PromotionAwardResult>(action, task, engine::ToJson(home));
}

void RefusePrize(const std::string& action, const std::string& task) {
  Request<PromotionAwardResult>(action, task, engine::ToJson(PromotionPutBody{.action = action, .reason = "a test"}));
}

void WatchAd(const std::string&, const std::string&) {
  JLAdManager::Instance().ShowRewardedAD(AdsTuKey::kBonusCoin, [] {
    for (const auto& count : {AdStatistics::WithdrawIconAdCount, AdStatistics::RewardAdCount}) {
      count.Set(count.Get() + 1);
    }
    UIManager::Toast(engine::Format("Ads watched for prizes: {0}", AdStatistics::RewardAdCount.Get()));
  });
}

// The actions, each with the page on which a player would take it.
constexpr struct {
  std::string_view action;
  const char* page;
  void (*run)(const std::string& action, const std::string& task);
} kActions[] = {{"list", UsageConstNew::Luckyphone_Page, RequestOnly<Promotion>},
                {"participants", UsageConstNew::Luckyphone_Page, RequestOnly<Participants>},
                {"info", UsageConstNew::Luckyphone_Page_Popup, RequestOnly<PromotionInfo>},
                {"ad", UsageConstNew::Luckyphone_Page_Popup, WatchAd},
                {"checkin", UsageConstNew::Checkin_Page, RequestOnly<PromotionAwardResult>},
                {"reward", UsageConstNew::Checkin_Popup, RequestOnly<PromotionGetReward>},
                {"address", UsageConstNew::Luckyphone_Page_Exchange, SendAddress},
                {"refuse", UsageConstNew::Luckyphone_Page_Exchange, RefusePrize}};

}  // namespace

void ShowPromotion(const std::string& action, const std::string& task) {
  const auto known =
      std::find_if(std::begin(kActions), std::end(kActions), [&](const auto& one) { return one.action == action; });
  if (known == std::end(kActions))
    return UIManager::Toast("promotion:list, participants, info, ad, checkin, reward, address, refuse");
  UsageAnalytics::Record(known->page);
  known->run(action, task);
}

}  // namespace game
