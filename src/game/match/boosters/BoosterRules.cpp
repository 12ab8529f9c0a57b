#include "game/match/boosters/BoosterRules.h"

#include <iterator>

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

std::string BoosterRules::Offer(CandyBoosterType booster) {
  // In the order of CandyBoosterType. The others are explained without telling the player to use them
  constexpr int kEffects[] = {990275, 990277, 990276, 990278, 990280}, kGetOne = 990279;
  const std::string rule = Explain(booster);
  const size_t index = static_cast<size_t>(booster);
  return (index < std::size(kEffects) ? LocalText(kEffects[index]) : rule) + "\n" + LocalText(kGetOne);
}

bool BoosterRules::IsKnown(CandyBoosterType booster) {
  return engine::Preferences::Instance().GetInt(KnownKey(booster)) > 0;
}

}  // namespace game
