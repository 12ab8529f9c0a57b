#include "game/debug/bot/BoardInput.h"

#include "engine/anim/Tween.h"
#include "engine/base/run/Clock.h"
#include "engine/scene/World.h"
#include "game/counter/MergeGameScene.h"
#include "game/debug/bot/TopUp.h"

namespace game {
namespace {

template <class T>
T* FindAtCounter() {
  const auto* scene = engine::World::Instance().FindByClass<MergeGameScene>();
  return scene ? scene->Object().GetComponentInChildren<T>() : nullptr;
}

}  // namespace

MergeUI* BoardInput::Screen() {
  return FindAtCounter<MergeUI>();
}

MergeBottomUI* BoardInput::Bar() {
  return FindAtCounter<MergeBottomUI>();
}

MergeOrderUI* BoardInput::OrderBar() {
  return FindAtCounter<MergeOrderUI>();
}

void BoardInput::SelectItem(Board::Cell& cell) {
  MergeUI* screen = Screen();
  if (screen && screen->GetMergeItemInSlot(cell)) screen->SetSelectedSlot(&cell);
}

void BoardInput::Tap(Board::Cell& cell) {
  SelectItem(cell);
  if (MergeUI* screen = Screen()) screen->TriggerItemClick();
}

double BoardInput::FlyMerge(Board::Cell& dragged, Board::Cell& target) {
  constexpr double kLook = 0.25, kTooQuickToSee = 5;
  constexpr float kUnitsASecond = 1500.0f * 375 / 1080;
  MergeUI* screen = Screen();
  MergeItem* item = screen ? screen->GetMergeItemInSlot(dragged) : nullptr;
  if (!item || !screen->GetMergeItemInSlot(target)) return 0;
  if (engine::Clock::Instance().TimeScale() >= kTooQuickToSee) {
    screen->Drop(dragged, &target);
    return kLook;
  }
  const engine::Vec2 goal = screen->PlaceOf(target);
  const float seconds = (goal - item->Object().Place().Anchored()).Length() / kUnitsASecond;
  const auto letGo = [screen = engine::Ref<MergeUI>(screen), held = item->Record(), &dragged, &target] {
    if (screen && dragged.itemStatus == held) screen->Drop(dragged, &target);
  };
  item->Object().SetLastSibling();
  engine::Tween(item->Object()).Anchored(goal, seconds).Ease(engine::Ease::OutQuad).OnDone(letGo);
  return seconds + kLook;
}

void BoardInput::StopItemCDByDiamond(Board::Cell& box) {
  SelectItem(box);
  TopUpDiamonds();
  if (MergeBottomUI* bar = Bar()) bar->StopItemCDByDiamond();
}

}  // namespace game
