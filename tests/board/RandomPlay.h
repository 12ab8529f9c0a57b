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

/// Someone who taps, drags, sells and stores without a plan, on the board and with the tables of the real game. Records
/// are switched off. After each move it counts what he has.
class RandomPlay {
 public:
  RandomPlay(const std::filesystem::path& content, uint64_t seed);
  ~RandomPlay();

  /// So many moves, or up to the first after which something is wrong: then what, else "". Now and then the save is
  /// read, which has to tell what lies on the board.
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
    Woken,
    Loaded,
    GivenBack,
    Chosen,
    Used,
    Refused,
    kCount
  };
  /// How often each has happened.
  int Count(Move move) const { return counts_[static_cast<size_t>(move)]; }

 private:
  /// All that the player has. Things are counted and their addresses added up: none can go or come twice unseen.
  struct Wealth {
    int energy = 0, coins = 0, diamonds = 0, things = 0;
    uintptr_t addresses = 0;

    void Add(const ItemRecord& item);
    void Lose(const ItemRecord& item);
    friend bool operator==(const Wealth&, const Wealth&) = default;
  };
  static Wealth Now();
  static std::string Differences(const Wealth& expected, const Wealth& found);
  static std::string ReadBack();

  // Each says what the player should have afterwards
  using Step = Move (RandomPlay::*)(Wealth& expected);
  Move Tap(Wealth& expected);
  Move Drag(Wealth& expected);
  Move DragToTwin(Wealth& expected);
  /// Scissors, accelerators and what processors take, onto something that suits them.
  Move DragTool(Wealth& expected);
  Move Drop(Board::Cell& from, Board::Cell& to, Wealth& expected);
  /// A tap on a tool asks the player something: he says yes, or picks any of the things.
  Move Agree(const TapResult& question, Wealth& expected);
  /// Starts a processor, waits, pays or takes the thing out again.
  Move Process(Wealth& expected);
  Move Sell(Wealth& expected);
  Move TakeBack(Wealth& expected);
  Move Store(Wealth& expected);
  Move Fetch(Wealth& expected);
  /// Anything that the tables know comes, as orders and events bring it; every other time something for the tools.
  Move GetPresent(Wealth& expected);
  /// An order takes something from a board that is nearly full.
  Move HandIn(Wealth& expected);
  /// Something drifts down in a bubble.
  Move GetBubble(Wealth& expected);
  /// By gems, by film, or it bursts.
  Move EndBubble(Wealth& expected);
  /// Boxes rest and energy grows; tasks and the day's end take what is too much.
  static void PassTime();
  static Board::Cell& AnyCell();
  /// One with something in it that passes the test, if there is any.
  using Test = bool (*)(const MergeItemStatusModel&);
  static Board::Cell& AnyThing(Test test = [](const MergeItemStatusModel&) { return true; });

  engine::App app_;
  std::vector<const DRMergeItem*> forTools_;
  std::optional<SoldItem> sold_;
  std::array<int, static_cast<size_t>(Move::kCount)> counts_{};
};

}  // namespace game
