#include "game/match/boosters/BoosterRules.h"

#include "engine/base/text/Format.h"
#include "engine/store/Preferences.h"
#include "game/core/LocalText.h"

namespace game {
namespace {

std::string KnownKey(CandyBoosterType booster) {
  return engine::Format("booster_rule_{0}", static_cast<int>(booster));
}

}  // namespace

std::string BoosterRules::Explain(CandyBoosterType booster) {
  // In the order of CandyBoosterType
  constexpr int kNeedle = 990266, kWool = 990267, kPalette = 990268;
  constexpr int kTexts[] = {990270, 990272, 990271, 990273, 300912, kNeedle, kNeedle, kWool, kPalette, 300910};
  engine::Preferences::Instance().SetInt(KnownKey(booster), 1);
  return LocalText(kTexts[static_cast<int>(booster)]);
}

bool BoosterRules::IsKnown(CandyBoosterType booster) {
  return engine::Preferences::Instance().GetInt(KnownKey(booster)) > 0;
}

}  // namespace game
