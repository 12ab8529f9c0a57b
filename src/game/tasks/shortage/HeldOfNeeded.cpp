#include "game/tasks/shortage/HeldOfNeeded.h"

#include "engine/base/text/Format.h"

std::string game::HeldOfNeeded(int held, int needed) {
  constexpr auto kShort = "<color=#F64B65>{0}/{1}</color>", kEnough = "<color=#189C0E>{0}/{1}</color>";
  return engine::Format(held < needed ? kShort : kEnough, held, needed);
}
