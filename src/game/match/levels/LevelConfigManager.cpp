#include "game/match/levels/LevelConfigManager.h"

#include <utility>

#include "engine/base/files/Files.h"
#include "engine/base/run/Log.h"
#include "engine/scene/Timers.h"
#include "game/ads/pauses/InterAdUtils.h"
#include "game/analytics/events/LevelEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/TesterLog.h"
#include "game/core/net/NetManager.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/AppUtility.h"
#include "game/match/levels/LevelStrategyManager.h"
#include "game/match/levels/PackDownload.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/match/levels/ThreeMatchProxy.h"
#include "game/match/levels/ZipUtility.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

constexpr auto kConfig = "grade_config.json", kLevels = "CandyLevels.zip", kBonusLevels = "BonusCandyLevels.zip";

const engine::WritableFolder& Saved() {
  return engine::Files::Instance().Saved();
}

// Returns nothing if the pack or its level doesn't exist.
std::optional<std::string> ReadFrom(const std::string& md5, const std::string& file) {
  return IsChecksum(md5) ? Saved().Read(md5 + "/" + file + ".json") : std::nullopt;
}

void RemovePack(const std::string& md5) {
  if (IsChecksum(md5)) Saved().Remove(md5);
}

std::optional<LevelConfigData> ReadConfig() {
  LevelConfigData config;
  const auto saved = Saved().Read(kConfig);
  const bool isRead = saved && engine::FromJson(*saved, config, kConfig, engine::JsonFrom::Outside);
  return isRead ? std::optional(std::move(config)) : std::nullopt;
}

bool IsRemote() {
  return ABTestHelper::Instance().EnableRemoteLevel();
}

}  // namespace

void LevelConfigManager::Init() {
  constexpr float kLoadDelay = 7;
  if (!IsRemote() || Saved().Root().empty()) return;
  localConfig_ = ReadConfig();
  engine::Timers::Instance().After(Object(), kLoadDelay, [this] { LoadConfig(); });
}

int LevelConfigManager::GetMapLevel(int levelId, int maxLevel) {
  const auto placeIn = [](int length, int level) {
    const int rest = length == 0 ? level : level % length;
    return rest == 0 ? length : rest;
  };
  if (levelId <= maxLevel) return placeIn(maxLevel, levelId);
  return LevelCircleStartIndex + placeIn(maxLevel - LevelCircleStartIndex, levelId - maxLevel);
}

int LevelConfigManager::RealLevelCircleIndex() const {
  const bool isNamed = localConfig_ && localConfig_->period_level_id > 0 && IsRemote();
  return isNamed ? localConfig_->period_level_id : levelCircleIndex_;
}

void LevelConfigManager::SetExp(int exp) {
  if (!localConfig_) return;
  localConfig_->exp = exp;
  localConfig_->is_new_version = exp != 0;
  SaveConfig();
}

std::optional<std::string> LevelConfigManager::ReadLevel(int mappedLevel) const {
  return localConfig_ ? ReadFrom(localConfig_->md5, std::to_string(mappedLevel)) : std::nullopt;
}

std::optional<std::string> LevelConfigManager::ReadBonusLevel(int level) const {
  const std::string file = "Bonus/" + std::to_string(level);
  const auto& config = ThreeMatch().Model().bonusConfig;
  if (config && !config->md5.empty() && IsRemote()) return ReadFrom(config->md5, file);
  return engine::Files::Instance().Content().Read("CandyLevels/" + file + ".json");
}

void LevelConfigManager::ZipLevelConfig(const std::filesystem::path& folder) {
  if (!ZipUtility::Zip({folder}, Saved().Full(kLevels))) return;
  LevelConfigData config = ReadConfig().value_or(LevelConfigData());
  config.md5 = Saved().BuildFileMd5(kLevels).value_or("");
  Saved().Write(kConfig, engine::ToJson(config));
}

// ---- the server

void LevelConfigManager::LoadConfig() {
  const auto take = [this](const NetResponse<LevelPreConfig>& answer) {
    if (answer.IsSucceedAndDataNotNull()) return InitConfig(*answer.data);
    RetryLater();
    TLog::TokenError({{"errocode", AsText(answer.error_code)},
                      {"version", AppUtility::GetAppVersion()},
                      {"plaform", "Android"},
                      {"has_token", AsText(NetManager::HasToken())}});
  };
  NetManager::Post<LevelPreConfig>("/a/vx/open/candy-level/config").Then(*this, take).Fail(*this, [this](auto&) {
    RetryLater();
  });
}

void LevelConfigManager::RetryLater() {
  constexpr int kMax = 10;
  if (++retries_ >= kMax) return;
  engine::Timers::Instance().After(Object(), static_cast<float>(1 << retries_), [this] { LoadConfig(); });
}

void LevelConfigManager::InitConfig(const LevelPreConfig& info) {
  UpdateLevels(info);
  LevelStrategyManager::UpdateDynamicStrategy(info.dynamic_strategy);
  InterAdProxy& ads = *ProxyManager::Get<InterAdProxy>();
  ads.Model().strategy = info.inter_ad_strategy;
  ads.Save();
  UpdateBonusLevels(info.bonus_config);
  InterAdUtils::CheckInterAdConfig(PuzzleMatchManager::CurrentLevel(), User().Model().ChapterID);
  EventManager::Instance().NotifyEvent(EventId::MatchLevelsReady);
}

void LevelConfigManager::UpdateLevels(const LevelPreConfig& info) {
  LevelConfigData fresh{.config_version = info.version,
                        .md5 = info.md5,
                        .link = info.url,
                        .period_level_id = info.period_level_id,
                        .is_new_version = info.is_new_version,
                        .exp = info.exp,
                        .alg_exp = info.alg_exp};
  levels_.Stop();
  TesterLog("[Levels] version {0} is available, version {1} is installed", info.version, LevelVersion());
  if (localConfig_ && localConfig_->config_version == info.version && localConfig_->md5 == info.md5) {
    fresh.link = localConfig_->link;
    localConfig_ = std::move(fresh);
    return SaveConfig();
  }
  if (!IsChecksum(info.md5)) return engine::Log::Error("the level pack has no valid checksum: \"" + info.md5 + "\"");
  const auto installed = [this, fresh] {
    const std::string old = localConfig_ ? localConfig_->md5 : "";
    localConfig_ = fresh;
    SaveConfig();
    if (old != fresh.md5) RemovePack(old);
  };
  PackDownload pack{info.url, info.md5, kLevels, installed};
  levels_ = Start(Install(std::move(pack)));
}

void LevelConfigManager::UpdateBonusLevels(const std::optional<BonusConfig>& config) {
  const auto& stored = ThreeMatch().Model().bonusConfig;
  const auto keep = [config] { ThreeMatch().SetBonusConfig(config); };
  bonus_.Stop();
  if (!config || !config->enable || (stored && stored->md5 == config->md5)) return keep();
  if (!IsChecksum(config->md5)) {
    return engine::Log::Error("the bonus level pack has no valid checksum: \"" + config->md5 + "\"");
  }
  const auto installed = [keep, old = stored && stored->enable ? stored->md5 : ""] {
    keep();
    RemovePack(old);
  };
  PackDownload pack{config->url, config->md5, kBonusLevels, installed};
  bonus_ = Start(Install(std::move(pack)));
}

void LevelConfigManager::SaveConfig() const {
  Saved().Write(kConfig, engine::ToJson(*localConfig_));
}

}  // namespace game
