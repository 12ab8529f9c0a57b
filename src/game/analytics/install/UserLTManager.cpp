#include "game/analytics/install/UserLTManager.h"

#include <algorithm>

#include "engine/base/run/Clock.h"
#include "engine/base/text/Numbers.h"
#include "engine/store/Preferences.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/core/utils/AppUtility.h"
#include "game/core/utils/TimeUtils.h"

namespace game {
namespace {

constexpr const char* kDate = "ActivateDate";
constexpr const char* kVersion = "ActivateVersion";

// Returns the current time if no valid date is stored.
engine::DateTime ActivateDate() {
  return engine::DateTime::TryParse(engine::Preferences::Instance().GetString(kDate)).value_or(engine::DateTime::Now());
}

}  // namespace

void UserLTManager::RecordActivateTime() {
  engine::Preferences::Instance().SetString(kDate, engine::DateTime::Now().ToIso());
}

int UserLTManager::LT() {
  const int64_t ticks = std::max<int64_t>(engine::DateTime::Now().ticks - ActivateDate().Date().ticks, 0);
  return static_cast<int>(ticks / (TimeUtils::DaySeconds * engine::kTicksPerSecond)) + 1;
}

int64_t UserLTManager::ActivateSecond() {
  return std::max<int64_t>(engine::DateTime::Now().ticks - ActivateDate().ticks, 0) / engine::kTicksPerSecond;
}

std::string UserLTManager::ActivateVersion() {
  return engine::Preferences::Instance().GetString(kVersion);
}

void UserLTManager::RecordActivateVersion(const std::string& version) {
  engine::Preferences::Instance().SetString(kVersion, version);
}

int UserLTManager::GetActivateVersionInt() {
  if (ActivateVersion().empty()) RecordActivateVersion(AppUtility::GetAppVersion());
  std::string version = ActivateVersion();
  std::erase(version, '.');
  return engine::ParseOr(version, -1);
}

std::string UserLTManager::GetDataTableVersion() {
  constexpr int kLastOf152 = 152, kLastOf207 = 207;
  const CampaignHelper& campaign = CampaignHelper::Instance();
  const int version = GetActivateVersionInt();
  const char* old = version < 1 || version > kLastOf207 ? "" : version > kLastOf152 ? "_207" : "_152";
  return std::string(campaign.HasCampaign() && !campaign.IsCppUser() ? "_iaa" : "") + old;
}

}  // namespace game
