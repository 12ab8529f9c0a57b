/*
 * Switches the long log on while the stored preference "more_log" is not zero.
 */
#include "game/core/TesterLog.h"

#include "engine/store/Preferences.h"

bool game::TestConfig::IsEnableLog() {
  return engine::Preferences::Instance().GetInt("more_log") != 0;
}
