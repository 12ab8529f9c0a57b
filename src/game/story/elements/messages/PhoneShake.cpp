#include "game/story/elements/messages/PhoneShake.h"

#include "game/core/services/VibrateManager.h"
#include "game/data/SoundExtension.h"

namespace game {

void AppendPhoneShakes(engine::Sequence& sequence, engine::SceneObject& phone) {
  constexpr float kPause = 0.5f, kAngle = 1.5f, kFirst = 0.04f, kLeg = 0.08f;
  constexpr int kLegs = 8, kBuzzSound = 2066, kTimes = 2;
  const auto turn = [&](float to, float seconds) {
    return engine::Tween(phone).Turn(to, seconds).Ease(engine::Ease::Linear);
  };
  for (int i = 0; i < kTimes; ++i) {
    sequence.Call([] { VibrateManager::Instance().ViberateStronglyOnce(); })
        .Wait(kPause)
        .Call([] { SoundExtension::PlaySound(kBuzzSound); })
        .Append(turn(kAngle, kFirst))
        .Append(turn(-kAngle, kLeg).Loops(kLegs, engine::Loop::ThereAndBack))
        .Append(turn(0, kFirst));
  }
}

}  // namespace game
