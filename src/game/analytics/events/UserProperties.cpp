#include "game/analytics/events/UserProperties.h"

#include <utility>

#include "engine/base/run/Clock.h"
#include "engine/base/run/PerRun.h"
#include "game/analytics/TDAnalyticsHelper.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/analytics/records/Facts.h"

namespace game::TLog {
namespace {

constexpr double kSecondsBetween = 60;

struct Pending {
  Properties properties;
  double sentAt = -45;  // allows the first send 15 seconds after the start
};
engine::PerRun<Pending> pending;

}  // namespace

void UserSet(const Properties& properties) {
  AddAll(pending->properties, properties);
  if (engine::Clock::Instance().RealTime() - pending->sentAt >= kSecondsBetween) FlushUserSet();
}

void FlushUserSet() {
  if (pending->properties.Empty()) return;
  pending->sentAt = engine::Clock::Instance().RealTime();
  TDAnalyticsHelper::UserSet(std::exchange(pending->properties, {}));
}

void UserSetOnce(const Properties& properties) {
  TDAnalyticsHelper::UserSetOnce(properties);
}

void UserSetInitData() {
  const Facts& facts = Facts::Instance();
  Properties properties{{"user_rfm", facts.Get("RFM_id")},
                        {"user_group", CampaignHelper::Instance().UserGroup()},
                        {"level", facts.Get("user_level")},
                        {"chapter_id", facts.Get("chapter")},
                        {"chapter_name", facts.Get("chapter_name")},
                        {"mission_id", "0"},
                        {"coin", facts.Get("coin")},
                        {"diamond", facts.Get("gem")},
                        {"energy", facts.Get("energy")},
                        {"space_lattice", facts.Get("space_lattice")},
                        {"bag_item_info", ""}};
  for (const char* total : {"total_energy_consum", "total_coin_consum", "total_diamond_consum", "total_energy_get",
                            "total_coin_get", "total_diamond_get", "total_pay_amount", "total_pay_num",
                            "total_ad_times", "total_game_duration", "user_task_order"}) {
    properties[total] = "0";
  }
  UserSet(properties);
}

void ThinkingUserExpId() {
  UserSet({{"user_exp_id", Facts::Instance().Get("experiment_divs")}});
}

}  // namespace game::TLog
