#include "game/debug/bot/BotHabits.h"

#include <algorithm>
#include <iterator>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "game/debug/bot/TopUp.h"
#include "game/merge/board/MainBoard.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

constexpr BotHabit kHabits[] = {
    {{"AutoRun_Scissors"}, "剪刀", MergeItemType::Scissors},
    {{"AutoRun_InfinitePower"}, "无限体力", MergeItemType::InfinitePower},
    {{"AutoRun_TreasureBox"}, "三选一", MergeItemType::TreasureBox},
    {{"AutoRun_Accelerator"}, "CD加速器", MergeItemType::Accelerator},
    {{"AutoRun_EnergyChest"}, "体力宝箱", MergeItemType::EnergyChest, true},
    {{"AutoRun_GemPack"}, "钻石宝箱", MergeItemType::GemPack, true},
    {{"AutoRun_MagicBall"}, "魔法棒", MergeItemType::MagicBall},
    {{"AutoRun_Empty"}, "购买体力", MergeItemType::Empty},
};

bool IsOverriddenFor(int itemType) {
  return std::any_of(std::begin(kHabits), std::end(kHabits),
                     [=](const BotHabit& habit) { return habit.itemType == itemType && habit.IsOverridden(); });
}

}  // namespace

std::span<const BotHabit> BotHabits::All() {
  return kHabits;
}

bool BotHabits::BuysEnergy() {
  return !IsOverriddenFor(MergeItemType::Empty);
}

bool BotHabits::KeepsClosed(int chestType) {
  constexpr int kFewSparks = 20;
  if (!IsOverriddenFor(chestType)) return false;
  if (chestType == MergeItemType::EnergyChest) return Power().PowerCount() >= kFewSparks;
  return chestType == MergeItemType::GemPack && User().Model().DiamondCount >= TopUp::kFewDiamonds;
}

void BotHabits::DestroyUnwanted() {
  for (const BotHabit& habit : kHabits) {
    if (habit.opensWhenNeeded || !habit.IsOverridden()) continue;
    for (Board::Cell* cell : MainBoard::Instance().FindMovableItemsByType(habit.itemType)) {
      MainBoard::Instance().Remove(*cell);
      engine::Log::Info(engine::Format("销毁了 {0}", habit.name));
    }
  }
}

}  // namespace game
