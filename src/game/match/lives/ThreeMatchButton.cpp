#include "game/match/lives/ThreeMatchButton.h"

#include "engine/anim/Motions.h"
#include "engine/anim/Tweens.h"
#include "game/core/LocalText.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/match/levels/ThreeMatchUtils.h"
#include "game/ui/flights/EffectManager.h"

namespace game {

void ThreeMatchButton::OnEnabled() {
  EventManager::Instance().AddEventListener(EventId::MatchLevelsReady,
                                            engine::On<&ThreeMatchButton::OnLevelsReady>(this));
  UpdateUI();
}

void ThreeMatchButton::OnDisabled() {
  EventManager::Instance().RemoveEventListener(EventId::MatchLevelsReady,
                                               engine::On<&ThreeMatchButton::OnLevelsReady>(this));
}

void ThreeMatchButton::UpdateUI() {
  const int level = PuzzleMatchManager::CurrentLevel();
  Title->SetText(ThreeMatchUtils::NameOf(level, ThreeMatchUtils::IsBonusLevel(level)));
  ShowPosition(ThreeMatchUtils::PositionOf(level));
  engine::Tweens::Kill(Object());
  Object().Place().SetScale(1);
  if (PuzzleMatchManager::MaxCrossLevel() == 0) engine::Motions::Play(Object(), "ready");
}

void ThreeMatchButton::ShowPosition(int position) const {
  constexpr auto kHard = "30072", kSuperHard = "30073";
  const struct {
    engine::SceneObject *background, *effect;
    const char* particles;
  } looks[] = {{NormalBg.Get(), NormalPartical.Get(), "glint"},
               {HardBg.Get(), HardPartical.Get(), "sparkle"},
               {SuperHardBg.Get(), SuperHardPartical.Get(), "sparks"}};
  const auto& shown = looks[position];
  for (const auto& look : looks) {
    look.background->SetActive(&look == &shown);
    look.effect->SetActive(&look == &shown);
  }
  EffectManager::ParticlesOn(*shown.effect, shown.particles).Play();
  HardTips->SetActive(position > 0);
  HardTipsText->SetText(LocalText(position > 1 ? kSuperHard : kHard));
}

}  // namespace game
