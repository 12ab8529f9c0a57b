#include "game/merge/board/rules/bubbles/BubbleLuck.h"

#include "engine/base/run/Log.h"
#include "engine/base/run/Random.h"
#include "engine/base/text/Format.h"
#include "game/analytics/install/UserLTManager.h"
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
  const bool isOpen = IsOpen().open;
  if (!isOpen) engine::Log::Info(engine::Format("{0}{1}功能未开启,【不出】", log, name));
  return isOpen;
}

float BubbleLuck::Try(const std::string& configId) const {
  SavedValues& saved = ProxyManager::Get<StatusProxy>()->Model().CommonKeyValueSave;
  const auto say = [&](std::string_view text, const auto&... arguments) {
    if (!text.empty()) engine::Log::Info(engine::Format(text, log, arguments...));
  };
  const float chance = ratio();
  const bool isHit = engine::Random::Instance().GetFloat() < chance;
  say(drawn, configId, isHit ? "" : "不");
  const bool isFirstEver = !saved.GetInt(first), isOwed = saved.GetInt(misses).value_or(0) >= guarantee() - 1;
  if (isFirstEver) {
    say(isFirst);
    saved.SetSave(first, 1);
  }
  if (isOwed) say(isDue);
  if (isHit || isFirstEver || isOwed) {
    saved.SetSave(misses, 0);
    say(cleared);
    return isFirstEver || isOwed ? 1 : chance;
  }
  saved.IncreaseSave(misses, 1);
  say("{0} 未产生{1}，当前保底次数+1，为{2}", name, saved.GetInt(misses).value_or(0));
  return 0;
}

}  // namespace game
