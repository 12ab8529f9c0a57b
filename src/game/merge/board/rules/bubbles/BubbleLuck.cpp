#include "game/merge/board/rules/bubbles/BubbleLuck.h"

#include "engine/base/run/Log.h"
#include "engine/base/run/Random.h"
#include "engine/base/text/Format.h"
#include "game/analytics/install/UserLTManager.h"
#include "game/core/TesterLog.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/rules/bubbles/BubbleUnlock.h"
#include "game/player/profile/StatusProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

BubbleLuck::Openness BubbleLuck::IsOpen() const {
  constexpr int kFirstVersion = 208, kByShownOrder = 212;
  if (!Bubbles::AreBubblesUnlocked()) {
    return {false, engine::Format("{0}订单没达到", DRCommonConfigHelper::BubbleUnlockNeedOrderId())};
  }
  const int version = UserLTManager::GetActivateVersionInt(), order = openOrder();
  if (version < kFirstVersion) return {false, engine::Format("激活版本{0}<208,无{1}功能", version, name)};
  if (version < kByShownOrder) {
    const int served = BoardHooks::Instance().MaxFinishOrderId();
    return {served >= order,
            engine::Format("激活版本{0}<212, 订单最大的Show id={1},配置要求{2}", version, served, order)};
  }
  const bool shown = ProxyManager::Get<StatusProxy>()->Model().OrderShowSave.Any(engine::ToText(order));
  return {shown, engine::Format("激活版本{0}>=212, 订单{1} {2} Show", version, order, shown ? "已经" : "还没")};
}

bool BubbleLuck::MayCome() const {
  const Openness openness = IsOpen();
  if (!openness.open) TesterLog("{0} {1}", log, openness.reason);
  return openness.open;
}

float BubbleLuck::Try() const {
  SavedValues& saved = ProxyManager::Get<StatusProxy>()->Model().CommonKeyValueSave;
  const float chance = ratio();
  const bool isFirst = !saved.GetInt(first), isDue = saved.GetInt(misses).value_or(0) >= guarantee() - 1;
  if (isFirst) saved.SetSave(first, 1);
  if (isFirst || isDue) {
    engine::Log::Info(engine::Format("{0} {1}", log, isFirst ? "首次必出" : "触发了保底机制，必出"));
  }
  if (isFirst || isDue || engine::Random::Instance().Value() < chance) {
    saved.SetSave(misses, 0);
    return isFirst || isDue ? 1 : chance;
  }
  saved.IncreaseSave(misses, 1);
  engine::Log::Info(
      engine::Format("{0} 未产生{1}，当前保底次数+1，为{2}", log, name, saved.GetInt(misses).value_or(0)));
  return 0;
}

}  // namespace game
