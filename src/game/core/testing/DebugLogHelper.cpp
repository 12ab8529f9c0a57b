#include "game/core/testing/DebugLogHelper.h"

#include "engine/base/files/Secrets.h"
#include "engine/base/run/DateTime.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "engine/store/Preferences.h"

namespace game {
namespace {

constexpr const char* kKey = "commondMsg";

// Every change of the coins adds an entry, so the oldest ones are dropped.
std::string Shortened(std::string log, char separator) {
  constexpr size_t kMaxBytes = 64 * 1024;
  if (log.size() > kMaxBytes) log.erase(0, log.find(separator, log.size() - kMaxBytes) + 1);
  return log;
}

}  // namespace
}  // namespace game

namespace game::DebugLogHelper {
namespace {

constexpr char kBetween = '&';

void Add(const std::string& entry) {
  engine::Preferences& preferences = engine::Preferences::Instance();
  std::string journal = preferences.GetString(kKey);
  if (!journal.empty()) journal += kBetween;
  // 号 follows the day of the month
  journal += engine::WithoutSecrets("[" + engine::DateTime::Now().ToText("dd号HH:mm:ss") + "]:" + entry);
  preferences.SetString(kKey, Shortened(std::move(journal), kBetween));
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

namespace game::CommondDebugLog {

void LogCommond(std::string_view text) {
  engine::Preferences& preferences = engine::Preferences::Instance();
  const std::string time = engine::DateTime::Now().ToText("yyyy/MM/dd HH/mm/ss").substr(2);
  const std::string entry = " [" + time + "]:执行了[" + std::string(text) + "]指令";
  preferences.SetString(kKey, Shortened(preferences.GetString(kKey) + engine::WithoutSecrets(entry), ' '));
}

void ReadCommond() {
  const std::vector<std::string> pieces = engine::Split(engine::Preferences::Instance().GetString(kKey), ' ');
  for (const std::string& piece : pieces) engine::Log::Info(piece);
  engine::Log::Info("commsg len" + engine::ToText(pieces.size()));
}

}  // namespace game::CommondDebugLog
