#include "game/player/saving/ProxyManager.h"

#include <stdexcept>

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
  DataSavingHelper::FlushAll();
  std::vector<std::string> names;
  for (const auto& proxy : proxies_) {
    if (!proxy->IsSaved()) names.push_back(proxy->ProxyName());
  }
  return names;
}

bool ProxyManager::HasData() const {
  return engine::Settings::Instance().GetInt(kHasData) == 1;
}

void ProxyManager::SetHasData(bool has) {
  engine::Settings::Instance().SetInt(kHasData, has);
}

}  // namespace game
