/*
 * Opens the counter from the home page, fills the board and times steps of the app under four
 * loads: nothing changing, orders changing, an item being dragged and the board changing. The
 * loads share one running game, so the order counts: each later figure builds on the board and the
 * orders set up before it.
 */
#include "bench/AtHome.h"
#include "bench/Bench.h"
#include "engine/input/Input.h"
#include "engine/ui/Screen.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/orders/Guests.h"
#include "game/orders/MergeOrderProxy.h"
#include "player/Belongings.h"

namespace game {
namespace {

// Fills the board: no cell is locked, three are free, and every tenth item is a box that is cooling down.
void FillTheBoard() {
  constexpr int kBox = 1, kCommon = 100, kLevels = 9, kHour = 3600;
  MainBoard& board = MainBoard::Instance();
  for (size_t i = 0; i < board.Cells().size(); ++i) {
    Board::Cell& cell = board.Cells()[i];
    const int level = static_cast<int>(i) % kLevels + 1;
    cell.blocked = false;
    cell.itemStatus =
        i % 20 == 7 ? NoItem()
                    : MakeItem(i % 10 == 0 ? kBox : kCommon, level, MergeItemSource::Other, TDGetSourceKey::Other);
    // A free cell has i % 20 == 7 and so is not a multiple of ten, which means that itemStatus
    // holds an item here.
    if (i % 10 == 0) Cooldowns::StartCD(*cell.itemStatus, kHour);
  }
  board.Changed();
}

// Returns the average milliseconds per step.
template <class F>
double TimeOfStep(engine::App& app, F&& before) {
  constexpr int kSteps = 100;
  // The change made by `before` is timed together with the step that reacts to it.
  return BestOfNine([&] {
           for (int i = 0; i < kSteps; ++i) before(i), app.Step();
         }) /
         kSteps;
}

const BenchGroup counter("counter", [] {
  AtHome game;
  engine::App& app = game.app;
  engine::Hands& hands = game.hands;
  hands.Tap("ThreeMatchBtn");
  hands.Wait(4);
  FillTheBoard();
  hands.Wait(3);
  Print({"a full board at the counter: a step", TimeOfStep(app, [](int) {}), "ms", 0.5});
  User().Model().MergeLevel = 14;  // six orders, and any walk-in guests
  Orders().Changed();
  hands.Wait(2);
  const std::string guests = engine::ToText(OrdersAtCounter().size()) + " guests are looked over: a step";
  Print({guests, TimeOfStep(app, [](int) { Orders().Changed(); }), "ms", 1});
  // Keeps the pointer down until Release below, so the moves in between drag the item of this
  // cell.
  hands.Press("Cell3_3");
  const auto drag = [](int step) {
    const auto place = static_cast<float>(step);
    // Over 100 steps the offset from the middle of the screen runs from (-200, -150) to (196,
    // 147).
    engine::Input::Instance().PointerMoved(engine::screen::kPixels / 2 +
                                           engine::Vec2{place * 4 - 200, place * 3 - 150});
  };
  Print({"an item is dragged over it: a step", TimeOfStep(app, drag), "ms", 1});
  hands.Release();
  Print({"every item on it changes: a step", TimeOfStep(app, [](int) { MainBoard::Instance().Changed(); }), "ms"});
});

}  // namespace
}  // namespace game
