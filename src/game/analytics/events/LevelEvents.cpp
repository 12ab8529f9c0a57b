#include "game/analytics/events/LevelEvents.h"

#include "engine/base/text/Format.h"
#include "game/analytics/events/Milestone.h"

namespace game::TLog {
namespace {

// Returns an empty text for 0.
std::string TwoDecimals(float seconds) {
  return seconds > 0 ? engine::Format("{0:F2}", seconds) : "";
}

}  // namespace

void LevelRecord(const PlayedLevel& level) {
  constexpr Event kRecord{"level_record",
                          Number{"current_level"},
                          Choice{"is_first", "1", "0"},
                          Number{"step"},
                          Number{"left_step"},
                          Number{"extra_step_5"},
                          Number{"extra_step_3"},
                          Number{"use_step"},
                          Number{"self_booster"},
                          Number{"status"},
                          Number{"auto_booster"},
                          Number{"strategy"},
                          Number{"real_strategy"},
                          Number{"hard_num"},
                          Number{"fail_times"},
                          Number{"level_start_power"},
                          Text{"mode"},
                          TextIfAny{"target"},
                          TextIfAny{"left_target"},
                          TextIfAny{"duration"}};
  const int used = level.realStep + 5 * level.extraStep5 + 3 * level.extraStep3 - level.leftStep;
  kRecord(level.level, level.first, level.step, level.leftStep, level.extraStep5, level.extraStep3, used,
          level.selfBooster, level.status, level.autoBooster, level.strategy, level.realStep - level.step,
          level.hardNum, level.failTimes, level.startPower, level.mode, level.target, level.leftTarget,
          TwoDecimals(level.duration));
}

void BonusLevelRecord(int level, bool first, int step, int coins, float duration) {
  constexpr Event kRecord{"bonus_level_record", Number{"previous_level"}, Choice{"is_first", "1", "0"},
                          Number{"step"},       Number{"gain_coin"},      TextIfAny{"duration"}};
  kRecord(level, first, step, coins, TwoDecimals(duration));
}

void LevelX(int currentLevel) {
  constexpr int kEvery = 5, kLast = 50;
  if (currentLevel % kEvery != 0 || currentLevel > kLast) return;
  Milestone("level_", currentLevel);
  if (OnFirstDay()) Milestone("active1_level_", currentLevel);
}

void LevelSuccess(int type, std::string_view currentLevel, std::string_view action, std::string_view clickRecord) {
  constexpr Event kRecord{"level_success", TextIfAny{"current_level"}, TextIfAny{"action"}, TextIfAny{"click_record"},
                          Number{"type"}};
  kRecord(currentLevel, action, clickRecord, type);
}

void BonusLevelSuccess(int type, std::string_view currentLevel, int order, int coins) {
  constexpr Event kRecord{"bonus_level_success", TextIfAny{"previous_level"}, Number{"order"}, Number{"type"},
                          Number{"coin_number"}};
  kRecord(currentLevel, order, type, coins);
}

void StepAdd(int content, std::string_view action, std::string_view clickRecord, int diamonds) {
  constexpr Event kRecord{"step_add",  Number{"content"}, Text{"action"},           Number{"diamond_num"},
                          kMatchLevel, kChapter,          TextIfAny{"click_record"}};
  kRecord(content, action, diamonds, clickRecord);
}

void UnlockProRewardsPopup(int sourceType, std::string_view action, int loginLevel, std::string_view paymentStatus) {
  constexpr Event kRecord{"unlock_pro_rewards_popup", Text{"action"}, Number{"source_type"}, Number{"login_level"},
                          Text{"payment_status"}};
  kRecord(action, sourceType, loginLevel, paymentStatus);
}

void TokenError(Properties properties) {
  Record("TokenError", std::move(properties));
}

}  // namespace game::TLog
