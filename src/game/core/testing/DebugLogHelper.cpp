#include "game/core/testing/DebugLogHelper.h"

#include "engine/base/files/Secrets.h"
#include "engine/base/run/DateTime.h"
#include "engine/base/text/Text.h"
#include "engine/store/Preferences.h"

namespace game::DebugLogHelper {
namespace {

constexpr const char* kKey = "commondMsg";
constexpr char kBetween = '&';
// Every change of the coins adds an entry, so the oldest ones are dropped.
constexpr size_t kMaxBytes = 64 * 1024;

void Add(const std::string& entry) {
  engine::Preferences& preferences = engine::Preferences::Instance();
  std::string journal = preferences.GetString(kKey);
  if (!journal.empty()) journal += kBetween;
  // 号 follows the day of the month
  journal += engine::WithoutSecrets("[" + engine::DateTime::Now().ToText("dd号HH:mm:ss") + "]:" + entry);
  if (journal.size() > kMaxBytes) journal.erase(0, journal.find(kBetween, journal.size() - kMaxBytes) + 1);
  preferences.SetString(kKey, std::move(journal));
}

}  // namespace

// Writes "The command [...] was carried out".
void LogCommond(std::string_view text) {
  Add("执行了[" + std::string(text) + "]指令");
}

void RawLogCommond(std::string_view text) {
  Add(std::string(text));
}

std::vector<std::string> GetLogCommond() {
  return engine::Split(engine::Preferences::Instance().GetString(kKey), kBetween);
}

void ClearLog() {
  engine::Preferences::Instance().SetString(kKey, "");
}

}  // namespace game::DebugLogHelper
