#include "game/player/saving/SaveVersion.h"

#include <algorithm>

#include "engine/store/SaveHealth.h"
#include "engine/store/Settings.h"
#include "engine/store/Store.h"
#include "game/core/utils/AppUtility.h"

namespace game {
namespace {

constexpr auto kLast = "SavedByVersion", kNewest = "SavedByNewestVersion";

}  // namespace

void SaveVersion::Check() {
  engine::Settings& settings = engine::Settings::Instance();
  const int own = AppUtility::GetAppVersionCode(), last = settings.GetInt(kLast), newest = settings.GetInt(kNewest);
  engine::SaveHealth::Instance().fromNewerVersion = newest > own;
  if (last > own) engine::Store::Instance().BackUpAs("version-" + engine::ToText(last));
  settings.SetInt(kLast, own);
  settings.SetInt(kNewest, std::max(newest, own));
}

}  // namespace game
