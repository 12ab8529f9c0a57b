#include "game/analytics/events/UserProperties.h"

#include <utility>

#include "engine/base/run/Clock.h"
#include "engine/base/run/PerRun.h"
#include "framework/outside/Outside.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/analytics/records/Facts.h"
#include "game/analytics/records/Fields.h"

namespace game::TLog {
namespace {

constexpr double kSecondsBetween = 60;

struct Pending {
  Properties told;
  double sentAt = -45;  ///< the first time may be 15 seconds after the start
};
engine::PerRun<Pending> pending;

}  // namespace

void UserSet(const Properties& told) {
  for (const auto& [key, value] : told) pending->told[key] = value;
  if (engine::Clock::Instance().RealTime() - pending->sentAt >= kSecondsBetween) FlushUserSet();
}

void FlushUserSet() {
  if (pending->told.Empty()) return;
  pending->sentAt = engine::Clock::Instance().RealTime();
  Properties told = std::exchange(pending->told, {});
  if (!CampaignHelper::Instance().IsImportantCountry()) return;
  framework::Outside::Instance().Analytics().SetUserFields(ToFields(std::move(told)));
}

void UserSetOnce(const Properties& told) {
  if (!CampaignHelper::Instance().IsImportantCountry()) return;
  framework::Outside::Instance().Analytics().SetUserFieldsOnce(ToFields(told));
}

void UserSetInitData() {
  UserSet({{"user_rfm", "8"},
           {"user_group", "广告组"},  // they watch films
           {"level", "1"},
           {"chapter_id", "3001"},
           {"chapter_name", "A Fresh Start"},
           {"mission_id", "0"},
           {"coin", "10"},
           {"diamond", "50"},
           {"energy", "100"},
           {"space_lattice", "0"},
           {"bag_item_info", ""},
           {"total_energy_consum", "0"},
           {"total_coin_consum", "0"},
           {"total_diamond_consum", "0"},
           {"total_energy_get", "0"},
           {"total_coin_get", "0"},
           {"total_diamond_get", "0"},
           {"total_pay_amount", "0"},
           {"total_pay_num", "0"},
           {"total_ad_times", "0"},
           {"total_game_duration", "0"},
           {"user_task_order", "0"}});
}

void ThinkingUserExpId() {
  UserSet({{"user_exp_id", Facts::Instance().Get("experiment_divs")}});
}

}  // namespace game::TLog
