#include "game/match/lives/ThreeMatchButton.h"

#include "game/core/LocalText.h"
#include "game/match/levels/LevelConfigManager.h"
#include "game/match/levels/LevelStrategyManager.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/match/levels/ThreeMatchUtils.h"
#include "game/player/profile/UserProxy.h"

namespace game {

bool ThreeMatchButton::IsOpen() {
  constexpr int kFirstLevel = 4;
  return User().MergeLevel() >= kFirstLevel;
}

void ThreeMatchButton::OnEnabled() {
  constexpr auto kLevel = "20051", kBonus = "30070", kHard = "30072", kVeryHard = "30073";
  const int level = PuzzleMatchManager::CurrentLevel();
  const bool isBonus = ThreeMatchUtils::IsBonusLevel(level);
  const int position = LevelStrategyManager::GetPosition(LevelConfigManager::GetMapLevel(level));
  Title->SetText(isBonus ? LocalText(kBonus) : LocalText(kLevel) + " " + engine::ToText(level));
  hardTips->SetActive(!isBonus && position > 0);
  hardTipsText->SetText(LocalText(position > 1 ? kVeryHard : kHard));
}

}  // namespace game
