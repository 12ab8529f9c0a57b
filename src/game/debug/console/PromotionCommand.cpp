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
void Ask(const std::string& action, const std::string& task, const std::string& told = "") {
  RequestPromotion<Answer>(action, task, told)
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
void Show(const std::string& action, const std::string& task) {
  Ask<Answer>(action, task);
}

void SendAddress(const std::string& action, const std::string& task) {
  const PromotionInfoUpload home{
      .address = "1 Harbour Steps", .email = "mila@brightwick.example", .name = "Mila", .uid = "tester"};
  Ask<PromotionAwardResult>(action, task, engine::ToJson(home));
}

void RefusePrize(const std::string& action, const std::string& task) {
  Ask<PromotionAwardResult>(action, task, engine::ToJson(PromotionPutBody{.action = action, .reason = "a test"}));
}

void WatchAd(const std::string&, const std::string&) {
  JLAdManager::Instance().ShowRewardedAD(AdsTuKey::kBonusCoin, [] {
    WithdrawIconAdCount.Set(WithdrawIconAdCount.Get() + 1);
    UIManager::Toast(engine::Format("Ads watched for prizes: {0}", WithdrawIconAdCount.Get()));
  });
}

// The questions, each with the page on which a player would ask it.
constexpr struct {
  std::string_view action;
  const char* page;
  void (*ask)(const std::string& action, const std::string& task);
} kQuestions[] = {{"list", PromotionPage::kLuckyphone, Show<Promotion>},
                  {"participants", PromotionPage::kLuckyphone, Show<Participants>},
                  {"info", PromotionPage::kLuckyphonePopup, Show<PromotionInfo>},
                  {"ad", PromotionPage::kLuckyphonePopup, WatchAd},
                  {"checkin", PromotionPage::kCheckin, Show<PromotionAwardResult>},
                  {"reward", PromotionPage::kCheckinPopup, Show<PromotionGetReward>},
                  {"address", PromotionPage::kLuckyphoneExchange, SendAddress},
                  {"refuse", PromotionPage::kLuckyphoneExchange, RefusePrize}};

}  // namespace

void ShowPromotion(const std::string& action, const std::string& task) {
  const auto question =
      std::find_if(std::begin(kQuestions), std::end(kQuestions), [&](const auto& one) { return one.action == action; });
  if (question == std::end(kQuestions))
    return UIManager::Toast("promotion:list, participants, info, ad, checkin, reward, address, refuse");
  UsageAnalytics::Record(question->page);
  question->ask(action, task);
}

}  // namespace game
