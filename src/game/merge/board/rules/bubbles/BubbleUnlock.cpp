#include "game/merge/board/rules/bubbles/BubbleUnlock.h"

#include <string>
#include <vector>

#include "engine/base/values/Contains.h"
#include "engine/store/Settings.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/merge/board/BoardHooks.h"

namespace game::Bubbles {
namespace {

constexpr const char* kUnlocked = "IsOpenBubbleFunction";
constexpr std::string_view kSpecial[] = {"X2_06", "X2_07", "X2_08"};

bool IsUnlockOrderServed() {
  return BoardHooks::Instance().MaxFinishOrderId() >= DRCommonConfigHelper::BubbleUnlockNeedOrderId();
}

void UnlockForGood() {
  engine::Settings::Instance().SetInt(kUnlocked, 1);
}

}  // namespace

bool CanCheckBubble() {
  if (IsUnlockOrderServed()) return true;
  const std::vector<int> shown = BoardHooks::Instance().ShownOrders();
  return engine::Contains(shown, DRCommonConfigHelper::BubbleUnlockNeedOrderId());
}

bool AreBubblesUnlocked() {
  return engine::Settings::Instance().GetInt(kUnlocked) > 0;
}

BubblesOpen IsOpenBubbleFun(std::string_view configId) {
  if (AreBubblesUnlocked()) return {true};
  if (!CanCheckBubble()) return {};
  if (BoardHooks::Instance().BubbleGuideDone()) return {true};
  const bool isGuideBubble = !IsUnlockOrderServed();
  if (isGuideBubble && configId != DRCommonConfigHelper::BubbleUnlockNeedConfigId()) return {};
  UnlockForGood();
  return {true, isGuideBubble};
}

bool IsSpecialBubble(std::string_view configId) {
  if (!engine::Contains(kSpecial, configId)) return false;
  const std::string key = "SpecialBubble_" + std::string(configId);
  engine::Settings& settings = engine::Settings::Instance();
  if (settings.GetBool(key)) return false;
  settings.SetBool(key, true);
  return true;
}

}  // namespace game::Bubbles
