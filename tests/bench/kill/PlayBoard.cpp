// Random touches on the real game's board, for kill.py.
//   play-board play FOLDER     taps and drags forever; each step notes what the player has
//   play-board state FOLDER    starts the game again and prints which of these steps it is at

#include <optional>
#include <random>

#include "WatchedGame.h"
#include "engine/app/Hands.h"
#include "engine/app/VisibleObject.h"
#include "engine/base/text/Format.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/rules/Merging.h"

namespace game {
namespace {

// Taps and drags, usually where there is an item, and closes whatever that opens.
class Fingers {
  using Cell = Board::Cell;

  // The list must not be empty: the bound below is inclusive, and size 0 minus 1 would wrap around
  // to a huge index.
  template <class List>
  auto& PickRandom(List& list) {
    return list[std::uniform_int_distribution<size_t>(0, std::size(list) - 1)(random_)];
  }

 public:
  explicit Fingers(engine::App& app) : hands_(app) {}

  // Makes one random move. A move that fails with a PlayError is taken as a sign that something
  // covers the board, so the error ends here and the next call tries afresh.
  void Move() {
    // Repeated entries are the odds: of twelve, three tap an item, two drag to a twin and two
    // serve.
    constexpr void (Fingers::*kMoves[])() = {&Fingers::TapItem,     &Fingers::TapItem,    &Fingers::TapItem,
                                             &Fingers::DragToTwin,  &Fingers::DragToTwin, &Fingers::Drag,
                                             &Fingers::TapButton,   &Fingers::TapAnyhow,  &Fingers::PutInStorage,
                                             &Fingers::LetTimePass, &Fingers::Serve,      &Fingers::Serve};
    try {
      // The corner cell tells whether the board is open. If it is not, this call only taps the
      // button that leads there.
      if (!engine::FindVisible("Cell0_0").empty()) return (this->*PickRandom(kMoves))();
      hands_.Tap("ThreeMatchBtn");
    } catch (const engine::PlayError&) {
      CloseWhatCovers();
    }
  }

 private:
  static std::string Name(const Cell& cell) { return engine::Format("Cell{0}_{1}", cell.x, cell.y); }
  // Returns any cell if the board is empty.
  Cell& AnyItem() {
    // Collects pointers, so that callers get the board's own cell and DragToTwin can compare
    // addresses.
    std::vector<Cell*> items;
    for (Cell& cell : MainBoard::Instance().Cells()) {
      if (!cell.blocked && !cell.IsEmpty()) items.push_back(&cell);
    }
    return items.empty() ? PickRandom(MainBoard::Instance().Cells()) : *PickRandom(items);
  }

  void TapItem() {
    // The cell is drawn once and kept by name, so both taps go to the same place even if the first
    // one changes the board.
    const std::string cell = Name(AnyItem());
    hands_.Tap(cell);
    hands_.Tap(cell);
  }
  void Drag() { hands_.Drag(Name(AnyItem()), Name(PickRandom(MainBoard::Instance().Cells()))); }
  // Drags to the first cell in board order that merges with the item. Without such a cell the move
  // does nothing.
  void DragToTwin() {
    const Cell& from = AnyItem();
    for (const Cell& to : MainBoard::Instance().Cells()) {
      // An item would otherwise count as its own twin.
      const bool merges = &to != &from && !to.blocked && Merging::CanMerge(*from.itemStatus, *to.itemStatus);
      if (merges) return hands_.Drag(Name(from), Name(to));
    }
  }
  void PutInStorage() { hands_.Drag(Name(AnyItem()), "StorageButton"); }
  void TapButton() {
    constexpr const char* kButtons[] = {"SellButton", "DeleteButton", "RevertButton", "DiamondButton", "StorageButton"};
    const char* button = PickRandom(kButtons);
    // Buttons come and go with the selected item, so a hidden one is passed over instead of
    // raising an error.
    if (!engine::FindVisible(button).empty()) hands_.Tap(button);
    if (!engine::FindVisible("NormalItemTemplate").empty()) hands_.Tap("NormalItemTemplate");
  }
  void TapAnyhow() {
    std::uniform_real_distribution<float> x(0, engine::picture::kSize.x), y(0, engine::picture::kSize.y);
    hands_.Tap(engine::Format("{0},{1}", x(random_), y(random_)));
  }
  // Looks for the second way only after the first tap, so it also finds what that tap has brought
  // up.
  void Serve() {
    constexpr const char* kWays[] = {"BtnDoneRectT", "OrderRewardCon"};
    for (const char* way : kWays) {
      if (!engine::FindVisible(way).empty()) hands_.Tap(way);
    }
  }
  // Lets boxes cool down and energy grow.
  void LetTimePass() { hands_.ShiftClock(0.2); }

  // Tries the names in this order and stops after the first tap that succeeds. What lies beneath
  // is left to a later failed move.
  void CloseWhatCovers() {
    constexpr double kUntilDialogsListen = 1.2;
    hands_.Wait(kUntilDialogsListen);
    for (const std::string way : {"SubmitBtn", "RewardBtn", "TapAnywhere", "ThanksBtn", "CloseBtn"}) {
      // Several objects can share a name, so each is tried by its index, such as CloseBtn[1] when
      // CloseBtn[0] can't be tapped.
      for (size_t i = 0; i < engine::FindVisible(way).size(); ++i) {
        if (TriesToTap(engine::Format("{0}[{1}]", way, i))) return;
      }
    }
  }
  bool TriesToTap(const std::string& spot) {
    try {
      hands_.Tap(spot);
      return true;
    } catch (const engine::PlayError&) {
      return false;
    }
  }

  engine::Hands hands_;
  // Seeded anew in each run, so two runs don't repeat the same moves.
  std::mt19937 random_{std::random_device{}()};
};

}  // namespace
}  // namespace game

int main(int count, char** words) {
  // Filled at the first call, because the app exists only inside RunWatched. Later calls keep the
  // same hands and random sequence.
  std::optional<game::Fingers> fingers;
  return game::RunWatched(count, words, [&](engine::App& app) {
    if (!fingers) fingers.emplace(app);
    fingers->Move();
  });
}
