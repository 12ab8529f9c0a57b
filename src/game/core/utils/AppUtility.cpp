#include "game/core/utils/AppUtility.h"

#include <algorithm>

#include "engine/app/App.h"
#include "engine/base/text/Numbers.h"

namespace game::AppUtility {
namespace {

engine::PerRun<bool> initialized;

}  // namespace

bool IsAppInitialized() {
  return *initialized;
}

void SetAppInitialized() {
  *initialized = true;
}

std::string GetAppVersion() {
  return engine::App::Instance().Options().Setting("version");
}

int GetAppVersionCode() {
  std::string version = GetAppVersion();
  std::erase(version, '.');
  return engine::ParseOr(version, 0);
}

}  // namespace game::AppUtility
