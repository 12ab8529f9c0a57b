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
  double sentAt = -45;  // allows the first send 15 seconds after the start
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
  const Facts& facts = Facts::Instance();
  Properties told{{"user_rfm", facts.Get("RFM_id")},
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
    told[total] = "0";
  }
  UserSet(told);
}

void ThinkingUserExpId() {
  UserSet({{"user_exp_id", Facts::Instance().Get("experiment_divs")}});
}

}  // namespace game::TLog
