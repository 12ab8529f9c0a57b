#include "game/player/profile/UserProxy.h"

#include <utility>

#include "game/analytics/events/HomeEvents.h"
#include "game/analytics/events/UserProperties.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/records/Facts.h"

namespace game {

UserProxy::UserProxy() : ModelProxy(kName), UserMoney(this), UserTasks(this), UserStory(this), UserLooks(this) {
  if (Model().HasLevelReward) Replace(Model());
}

void UserProxy::Replace(UserModel model) {
  if (std::exchange(model.HasLevelReward, false)) AddOnce(model.LevelsWithReward, model.MergeLevel);
  Model() = std::move(model);
  Save();
}

void UserProxy::OnRegister() {
  ProvideFacts();
  ABTestHelper::Instance().GroupEntered.Add(engine::On<&UserProxy::AddABTestDiv>(this));
}

void UserProxy::ProvideFacts() {
  constexpr std::pair<const char*, int UserModel::*> kNumbers[] = {
      {"user_level", &UserModel::MergeLevel},
      {"chapter", &UserModel::ChapterID},
      {"mission_id", &UserModel::LastFinishTaskID},
      {"coin", &UserModel::CoinCount},
      {"gem", &UserModel::DiamondCount},
      {"total_coin_consum", &UserModel::CoinCost},
      {"total_gem_consum", &UserModel::DiamondCost},
      {"total_coin_get", &UserModel::CoinGet},
      {"total_gem_get", &UserModel::DiamondGet},
      {"coin_cost_acc", &UserModel::coin_cost_acc},
      {"diamond_cost_acc", &UserModel::diamond_cost_acc},
      {"coin_get_acc", &UserModel::coin_get_acc},
      {"diamond_get_acc", &UserModel::diamond_get_acc},
  };
  Facts& facts = Facts::Instance();
  for (const auto& [name, field] : kNumbers) facts.Provide(name, [this, field = field] { return Model().*field; });
  facts.Provide("task_order", [this] { return Model().FinishTaskIDs.size(); });
  facts.Provide("chapter_name", [this] { return GetChapterName(Model().ChapterID); });
  facts.Provide("chapter_order", [this] {
    const std::vector<int>& line = Model().StoryLineConfig;
    const auto chapter = std::find(line.begin(), line.end(), Model().ChapterID);
    return chapter == line.end() ? -1 : static_cast<int>(chapter - line.begin());
  });
  facts.Provide("experiment_divs", [this] {
    std::string divs;
    for (const std::string& div : Model().ABTestDiv) divs += div + ',';
    return divs;
  });
}

bool UserProxy::CheckNewUserGuideStatus(int status, int current, int next) const {
  return Model().newUserGuideStatus % next / current * current == status;
}

void UserProxy::CompleteNewUserGuide(int status, int current, int next) {
  if (CheckNewUserGuideStatus(status, current, next)) Model().newUserGuideStatus += current;
  Save();
}

void UserProxy::SetScore() {
  Model().IsScore = true;
  Save();
}

void UserProxy::SetWheelState(bool firstSpinDone) {
  Model().FinishFirstWheel = firstSpinDone;
  Save();
}

void UserProxy::SetWheelRefreshTime(sys_seconds time) {
  Model().WheelRefreshTime = time;
  Save();
}

void UserProxy::AddABTestDiv(const std::string& div) {
  if (!AddOnce(Model().ABTestDiv, div)) return;
  Save();
  TLog::ThinkingUserExpId();
  TLog::ThinkingEnterExp(div);
}

}  // namespace game
