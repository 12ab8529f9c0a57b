#include <algorithm>
#include <iterator>

#include "game/core/testing/DebugLogHelper.h"
#include "game/debug/console/Commands.h"
#include "game/player/rewards/Promotions.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

template <class Answer>
void Ask(const std::string& action, const std::string& task, const std::string& told = "") {
  AskPromotion<Answer>(action, task, told)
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

void GiveBack(const std::string& action, const std::string& task) {
  Ask<PromotionAwardResult>(action, task, engine::ToJson(PromotionPutBody{.action = action, .reason = "a test"}));
}

constexpr struct {
  std::string_view action;
  void (*ask)(const std::string& action, const std::string& task);
} kQuestions[] = {{"list", Show<Promotion>},
                  {"participants", Show<Participants>},
                  {"info", Show<PromotionInfo>},
                  {"checkin", Show<PromotionAwardResult>},
                  {"reward", Show<PromotionGetReward>},
                  {"address", SendAddress},
                  {"refuse", GiveBack}};

}  // namespace

void ShowPromotion(const std::string& action, const std::string& task) {
  const auto question =
      std::find_if(std::begin(kQuestions), std::end(kQuestions), [&](const auto& one) { return one.action == action; });
  if (question == std::end(kQuestions))
    return UIManager::Toast("promotion:list, participants, info, checkin, reward, address, refuse");
  question->ask(action, task);
}

}  // namespace game
