#include "game/player/saving/ProxyManager.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "engine/base/run/Log.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/values/Contains.h"
#include "engine/store/Settings.h"
#include "engine/store/Store.h"
#include "game/analytics/records/Facts.h"
#include "game/player/days/DailyProxy.h"
#include "game/player/days/OfflineProxy.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/profile/StatusProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/rewards/ItemProxy.h"

namespace game {
namespace {

constexpr const char* kHasData = "proxy_has_init";

// The profile comes first, because experiments are recorded in it and most other parts read its level.
constexpr const char* kOrder[] = {
    "UserProxy",           "StatusProxy",      "PowerProxy",       "OfflineProxy",        "DailyProxy",
    "MergeProxy",          "MergeCollProxy",   "MergeOrderProxy",  "PurchaseProxy",       "BranchStoryProxy",
    "WardrobeProxy",       "WardrobeOneProxy", "UIGuideProxy",     "GamePassProxy",       "GamePassExpProxy",
    "LevelPassProxy",      "BoutiqueDayProxy", "DailyBounsProxy",  "EndlessGiftProxy",    "PiggyBankProxy",
    "ActivityCenterProxy", "CatFeedProxy",     "ActivitySkiProxy", "ActivitySpringProxy", "CoinMatchProxy",
    "ThreeMatchProxy",     "LevelRunProxy",    "InterAdProxy",     "ItemProxy",           "DoubleEnergySave",
};

engine::PerRun<bool> isWatched;

// Returns a piece of `now` around the first letter that is not in `saved`.
std::string FirstDifference(const std::string& saved, const std::string& now) {
  constexpr std::ptrdiff_t kBefore = 60, kLength = 90;
  const auto differs = std::mismatch(now.begin(), now.end(), saved.begin(), saved.end()).first - now.begin();
  return now.substr(std::max<std::ptrdiff_t>(differs - kBefore, 0), kLength);
}

}  // namespace

ProxyManager::ProxyManager() {
  Register<UserProxy>();
  Register<StatusProxy>();
  Register<PowerProxy>();
  Register<OfflineProxy>();
  Register<DailyProxy>();
  Register<ItemProxy>();
}

void ProxyManager::Register(const std::string& name, Maker maker) {
  if (!engine::Contains(kOrder, name)) {
    throw std::invalid_argument(name + " is missing from the loading order of the saved game");
  }
  makers_[name] = maker;
}

void ProxyManager::InitProxy() {
  if (loaded_) return;
  for (const char* name : kOrder) {
    const auto maker = makers_.find(name);
    if (maker == makers_.end()) continue;
    proxies_.push_back(maker->second());
    proxies_.back()->OnRegister();
  }
  loaded_ = true;
  SetHasData(true);
  engine::Store::Instance().ConfirmLoaded();
  Facts::Instance().Provide("has_loaded", [] { return true; });
}

void ProxyManager::SaveAll() const {
  for (const auto& proxy : proxies_) proxy->Save();
}

std::vector<std::string> ProxyManager::Unsaved() const {
  std::vector<std::string> unsaved;
  for (const auto& proxy : proxies_) {
    const std::string& name = proxy->ProxyName();
    if (DataSavingHelper::IsPending(name)) continue;
    const std::string saved = engine::Settings::Instance().GetString(name), now = proxy->Text();
    if (saved != now) unsaved.push_back(name + " at " + FirstDifference(saved, now));
  }
  return unsaved;
}

void ProxyManager::ReportUnsaved() const {
  // An earlier version may have saved other fields. Only the first call can find those.
  if (!std::exchange(*isWatched, true)) return SaveAll();
  const std::vector<std::string> unsaved = Unsaved();
  for (const std::string& part : unsaved) engine::Log::Error("Changed without Save(): " + part);
  if (!unsaved.empty()) SaveAll();
}

bool ProxyManager::HasData() const {
  return engine::Settings::Instance().GetInt(kHasData) == 1;
}

void ProxyManager::SetHasData(bool has) {
  engine::Settings::Instance().SetInt(kHasData, has);
}

}  // namespace game
