#include "game/match/levels/ThreeMatchUtils.h"

#include <algorithm>

#include "engine/base/text/Format.h"
#include "engine/store/Preferences.h"
#include "game/ads/ATTManager.h"
#include "game/ads/pauses/InterAdUtils.h"
#include "game/core/LocalText.h"
#include "game/match/levels/LevelConfigManager.h"
#include "game/match/levels/LevelStrategyManager.h"
#include "game/match/levels/PurchaseGuideHelper.h"
#include "game/match/levels/ThreeMatchProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/scenes/ProcedureBase.h"
#include "game/scenes/curtain/SceneTransition.h"

namespace game {
namespace {

// A saved number of which each level has its own.
class SavedCount {
 public:
  constexpr explicit SavedCount(const char* name) : name_(name) {}
  int Of(int level) const { return engine::Preferences::Instance().GetInt(KeyOf(level)); }
  void Add(int level) const { engine::Preferences::Instance().SetInt(KeyOf(level), Of(level) + 1); }

 private:
  std::string KeyOf(int level) const { return engine::Format("{0}_{1}", name_, level); }
  const char* name_;
};
constexpr SavedCount kPlays("THREE_MATCH_LEVEL_PLAY_TIMES"), kFails("THREE_MATCH_LEVEL_FAIL_TIMES");

}  // namespace

void ThreeMatchUtils::OnLevelPlay(int level) {
  kPlays.Add(level);
}

void ThreeMatchUtils::OnLevelFail(int level) {
  kFails.Add(level);
}

int ThreeMatchUtils::GetLevelPlayTimes(int level) {
  return kPlays.Of(level);
}

int ThreeMatchUtils::GetLevelFailTimes(int level) {
  return kFails.Of(level);
}

bool ThreeMatchUtils::IsBonusLevel(int level) {
  const ThreeMatchModel& model = ThreeMatch().Model();
  const auto& config = model.bonusConfig;
  return config && level == model.bonusLevelId && config->enable && config->max_support_level >= level;
}

int ThreeMatchUtils::PositionOf(int level) {
  constexpr int kVeryHard = 2;
  if (IsBonusLevel(level)) return 0;
  return std::clamp(LevelStrategyManager::GetPosition(LevelConfigManager::GetMapLevel(level)), 0, kVeryHard);
}

std::string ThreeMatchUtils::NameOf(int level, bool isBonus) {
  constexpr auto kLevel = "20051", kBonus = "30070";
  return isBonus ? LocalText(kBonus) : LocalText(kLevel) + " " + engine::ToText(level);
}

void ThreeMatchUtils::OnGoingToNextLevel(int level) {
  const int chapter = User().Model().ChapterID;
  InterAdUtils::Show3MatchLevelSuccessAd(level, chapter);
  InterAdUtils::CheckInterAdConfig(level, chapter);
}

void ThreeMatchUtils::BackToMain(bool hasFail) {
  SceneTransition& transition = SceneTransition::Instance();
  if (transition.IsLoading()) return;
  if (hasFail) PurchaseGuideHelper::AddBackFrom3MatchCount();
  ATTManager::Instance().AddCanydGameToHomeCount();
  transition.PerformTransition(SceneKey::DressUp, 0,
                               [](const std::string& scene) { ProcedureBase::SwitchScene(scene); });
}

}  // namespace game
