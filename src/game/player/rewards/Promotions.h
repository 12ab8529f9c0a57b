#pragma once

#include <string>
#include <vector>

#include "engine/base/values/Fields.h"
#include "game/analytics/health/UsageAnalytics.h"
#include "game/core/testing/TesterValue.h"

/// Prizes that the server gives away, and its answers about them.
namespace game {

/// Ads that the player has watched for prizes.
namespace AdStatistics {

/// Those on the page of the lucky phone.
inline constexpr TesterValue<int> WithdrawIconAdCount{"Withdraw_Icon_Ad_Count"};
inline constexpr TesterValue<int> RewardAdCount{"Reward_Ad_Count"};

}  // namespace AdStatistics

/// What analytics gets about the pages of the prizes and their requests.
namespace UsageConstNew {

inline constexpr auto Luckyphone_Page = "Brightwick_Luckyphone_Page",
                      Luckyphone_Page_Popup = "Brightwick_Luckyphone_Page_Popup",
                      Luckyphone_Page_Exchange = "Brightwick_Luckyphone_Page_Exchange",
                      Checkin_Page = "Brightwick_Checkin_Page", Checkin_Popup = "Brightwick_Checkin_Popup",
                      Promotion_Request = "Promotion_Request", Promotion_Request_Result = "Promotion_Request_Result";

inline void RecordPromotionRequest(const std::string& task_id, const std::string& action_type) {
  UsageAnalytics::Record(Promotion_Request, {{"task_id", task_id}, {"action_type", action_type}});
}
/// An empty `msg` is left out.
inline void RecordPromotionRequestResult(const std::string& task_id, int status, int error_code, const std::string& msg,
                                         const std::string& action_type) {
  Properties properties{{"task_id", task_id}, {"status", AsText(status)}, {"error_code", AsText(error_code)}};
  if (!msg.empty()) properties["msg"] = msg;
  properties["action_type"] = action_type;
  UsageAnalytics::Record(Promotion_Request_Result, std::move(properties));
}

}  // namespace UsageConstNew

/// What every answer has.
struct BaseModel {
  FIELDS((int, error_code))
};

struct PromotionList {
  FIELDS((std::string, name), (int, id))
};
struct Promotion {
  FIELDS((int, error_code), (std::string, message), (std::vector<PromotionList>, promotion_list))
};

struct ParticipantsList {
  FIELDS((int, user), (std::string, reward))
};
struct Participants {
  FIELDS((int, error_code), (std::vector<ParticipantsList>, participants_list), (std::string, message))
};

struct AwardsControl {
  FIELDS((std::string, name), (std::string, name_zh))
};
struct PromotionInfo {
  FIELDS((std::vector<AwardsControl>, awards_control), (std::string, message), (int, error_code))
};

/// The answer about the days on which the player has checked in.
struct PromotionAwardResult {
  FIELDS((int, error_code), (int, cool_time), (int, cool_time_second), (int, remain_chance), (int, sign_in_days),
         (int, reset_times), (std::string, message))
};

struct RewardsList {
  FIELDS((std::string, reward), (std::string, value), (std::string, reward_zh))
};
struct PromotionGetReward {
  FIELDS((int, remain_chance), (std::string, message), (std::vector<RewardsList>, rewards_list), (int, error_code))
  /// Returns "" if nothing was won.
  std::string GetRewardId() const { return rewards_list.empty() ? "" : rewards_list.front().reward; }
};

/// The address to which a prize is sent.
struct PromotionInfoUpload {
  FIELDS((std::string, address), (std::string, email), (std::string, name), (std::string, phone), (std::string, uid))
};
/// What the winner decides about the prize.
struct PromotionPutBody {
  FIELDS((std::string, action), (std::string, reason), (std::string, city), (std::string, ez_tag))
};

}  // namespace game
