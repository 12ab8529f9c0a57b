#include "game/debug/bot/BoardInput.h"

#include <algorithm>
#include <utility>

#include "engine/anim/Tween.h"
#include "engine/base/run/Clock.h"
#include "engine/scene/World.h"
#include "game/counter/MergeGameScene.h"
#include "game/debug/bot/TopUp.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/rows/BoxItemRules.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/merge/screens/bar/MergeBottomUI.h"

namespace game {
namespace {

template <class T>
T* FindAtCounter() {
  const auto* scene = engine::World::Instance().FindByClass<MergeGameScene>();
  return scene ? scene->Object().GetFirstBelow<T>() : nullptr;
}

}  // namespace

MergeUI* BoardInput::Screen() {
  return FindAtCounter<MergeUI>();
}

MergeBottomUI* BoardInput::Bar() {
  return FindAtCounter<MergeBottomUI>();
}

Board::Cell* BoardInput::FindBest(int itemType) {
  const std::vector<Board::Cell*> cells = MainBoard::Instance().FindMovableItemsByType(itemType);
  const auto use = [](const Board::Cell* cell) {
    return std::pair(!Cooldowns::IsItemCoolingDownRuntime(*cell->itemStatus), cell->itemStatus->itemLevel);
  };
  const auto best = std::max_element(cells.begin(), cells.end(), [&](auto* a, auto* b) { return use(a) < use(b); });
  return best == cells.end() ? nullptr : *best;
}

Board::Cell* BoardInput::FindBox(int boxType) {
  if (boxType == 0) return nullptr;
  Board::Cell* box = FindBest(boxType);
  const bool isBox = box && ItemRules::IsBox(*box->itemStatus);
  return isBox ? box : FindBox(BoxItemRules::GetBoxTypeByItemType(boxType));
}

void BoardInput::Select(Board::Cell& cell) {
  MergeUI* screen = Screen();
  if (screen && screen->ItemOn(cell)) screen->SetSelectedSlot(&cell);
}

void BoardInput::Tap(Board::Cell& cell) {
  Select(cell);
  if (MergeUI* screen = Screen()) screen->TriggerItemClick();
}

double BoardInput::DragOnto(Board::Cell& from, Board::Cell& to) {
  constexpr double kLook = 0.25, kTooQuickToSee = 5;
  constexpr float kUnitsASecond = 13;
  MergeUI* screen = Screen();
  MergeItem* item = screen ? screen->ItemOn(from) : nullptr;
  if (!item || !screen->ItemOn(to)) return 0;
  if (engine::Clock::Instance().TimeScale() >= kTooQuickToSee) {
    screen->Drop(from, &to);
    return kLook;
  }
  const engine::Vec2 goal = screen->SlotOf(to).Place().World();
  const float seconds = (goal - item->Object().Place().World()).Length() / kUnitsASecond;
  const auto letGo = [screen = engine::Ref<MergeUI>(screen), held = item->Record(), &from, &to] {
    if (screen && from.itemStatus == held) screen->Drop(from, &to);
  };
  item->Object().SetLastSibling();
  engine::Tween(item->Object()).World(goal, seconds).Ease(engine::Ease::OutQuad).OnDone(letGo);
  return seconds + kLook;
}

void BoardInput::SkipCooldown(Board::Cell& box) {
  Select(box);
  TopUp::Diamonds();
  if (MergeBottomUI* bar = Bar()) bar->StopItemCDByDiamond();
}

}  // namespace game
