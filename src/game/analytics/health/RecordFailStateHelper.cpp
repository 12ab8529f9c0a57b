#include "game/analytics/health/RecordFailStateHelper.h"

#include "engine/base/run/PerRun.h"
#include "engine/store/Settings.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/analytics/events/StoreEvents.h"

namespace game::RecordFailStateHelper {
namespace {

constexpr const char* kSetting = "fail_record_names";

engine::PerRun<Properties> open;

// Writes to the disk at once, because the game may crash in the next step.
void Save() {
  engine::Settings::Instance().SetObject(kSetting, *open);
  engine::Settings::Instance().Save();
}

void Report(const std::string& name, const std::string& value) {
  if (name == "login_load") TLog::LoginLoad("1");
  if (name.find("purchase") != name.npos) TLog::StoreRewardStatus("1", value);
}

}  // namespace

void Init() {
  *open = engine::Settings::Instance().GetObject<Properties>(kSetting).value_or(Properties());
  for (const auto& [name, value] : *open) Report(name, value);
  open->Clear();
  Save();
}

void AddRecordName(const std::string& name, const std::string& value) {
  if (!open->Has(name)) (*open)[name] = value;
  Save();
}

bool ContainRecordName(const std::string& name) {
  return open->Has(name);
}

void RemoveRecordName(const std::string& name) {
  if (open->Remove(name)) Save();
}

}  // namespace game::RecordFailStateHelper
