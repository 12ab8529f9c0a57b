#pragma once

#include <array>
#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>

#include "engine/app/App.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/bar/Selling.h"

namespace game {

/// A player who taps, drags, sells and stores at random, on the real game's board and with its tables. After each move
/// it checks what the player owns. Records are switched off.
class RandomPlay {
 public:
  RandomPlay(const std::filesystem::path& content, uint64_t seed);
  ~RandomPlay();

  /// Makes so many moves, or stops at the first after which something is wrong and returns what, or else "". Now and
  /// then it reads the saved game and compares it with the board.
  std::string Play(int moves, int betweenSaves = 1000);

  enum class Move {
    Made,
    Merged,
    Moved,
    Collected,
    Sold,
    TakenBack,
    Stored,
    Fetched,
    Given,
    HandedIn,
    Floated,
    Freed,
    Burst,
    Cut,
    Accelerated,
    Loaded,
    GivenBack,
    Chosen,
    Used,
    Refused,
    kCount
  };
  /// Returns how often this has happened.
  int Count(Move move) const { return counts_[static_cast<size_t>(move)]; }

 private:
  /// Everything the player owns. Counting the items and adding up their addresses shows any that are lost or
  /// duplicated.
  struct Wealth {
    int energy = 0, coins = 0, diamonds = 0, items = 0;
    uintptr_t addresses = 0;

    void Add(const ItemRecord& item);
    void Lose(const ItemRecord& item);
    friend bool operator==(const Wealth&, const Wealth&) = default;
  };
  static Wealth Now();
  static std::string Differences(const Wealth& expected, const Wealth& found);
  static std::string ReadBack();

  // Each updates `expected` to what the player should own afterwards
  using Step = Move (RandomPlay::*)(Wealth& expected);
  Move Tap(Wealth& expected);
  Move Drag(Wealth& expected);
  Move DragToTwin(Wealth& expected);
  /// Drags scissors, an accelerator or the input of a processor onto a suitable item.
  Move DragTool(Wealth& expected);
  Move Drop(Board::Cell& from, Board::Cell& to, Wealth& expected);
  /// Answers the question that a tap on a tool asks: agrees, or picks any of the items.
  Move Agree(const TapResult& question, Wealth& expected);
  /// Starts a processor, waits for it, pays, or takes the item out again.
  Move Process(Wealth& expected);
  Move Sell(Wealth& expected);
  Move TakeBack(Wealth& expected);
  Move Store(Wealth& expected);
  Move Fetch(Wealth& expected);
  /// Adds a random item, as orders and events do. Every other time it is something for the tools.
  Move GetPresent(Wealth& expected);
  /// Serves an order if the board is nearly full.
  Move Serve(Wealth& expected);
  /// Adds an item in a bubble.
  Move GetBubble(Wealth& expected);
  /// Ends a bubble with gems, with an ad, or by letting it burst.
  Move EndBubble(Wealth& expected);
  /// Lets boxes cool down and energy grow, and removes whatever has become too much.
  static void PassTime();
  static Board::Cell& AnyCell();
  /// Returns a cell with an item that passes the test, if there is any.
  using Test = bool (*)(const MergeItemStatusModel&);
  static Board::Cell& AnyItem(Test test = [](const MergeItemStatusModel&) { return true; });

  engine::App app_;
  std::vector<const DRMergeItem*> forTools_;
  std::optional<SoldItem> sold_;
  std::array<int, static_cast<size_t>(Move::kCount)> counts_{};
};

}  // namespace game
