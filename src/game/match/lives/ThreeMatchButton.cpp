#include "game/match/lives/ThreeMatchButton.h"

#include "engine/anim/Motions.h"
#include "engine/anim/Tweens.h"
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
  EventManager::Instance().AddEventListener(EventId::MatchLevelsReady,
                                            engine::On<&ThreeMatchButton::OnLevelsReady>(this));
  Refresh();
}

void ThreeMatchButton::OnDisabled() {
  EventManager::Instance().RemoveEventListener(EventId::MatchLevelsReady,
                                               engine::On<&ThreeMatchButton::OnLevelsReady>(this));
}

void ThreeMatchButton::Refresh() {
  constexpr auto kHard = "30072", kVeryHard = "30073", kNew = "300021";
  const int level = PuzzleMatchManager::CurrentLevel();
  const bool isBonus = ThreeMatchUtils::IsBonusLevel(level);
  const int position = LevelStrategyManager::GetPosition(LevelConfigManager::GetMapLevel(level));
  Title->SetText(ThreeMatchUtils::NameOf(level, isBonus));
  const bool isNew = PuzzleMatchManager::MaxCrossLevel() == 0;
  hardTips->SetActive(isNew || (!isBonus && position > 0));
  hardTipsText->SetText(LocalText(isNew ? kNew : position > 1 ? kVeryHard : kHard));
  engine::Tweens::Kill(Object());
  Object().Place().SetScale(1);
  if (isNew) engine::Motions::Play(Object(), "ready");
}

}  // namespace game
