/*
 * Runs a long random play, then a short one on the same board that compares the save after each
 * move.
 */
#include <gtest/gtest.h>

#include "board/RandomPlay.h"
#include "support/Folders.h"

namespace game {
namespace {

TEST(RandomPlayTest, RandomMovesNeverLoseOrDuplicateItems) {
  constexpr int kMoves = 50'000, kSavedMoves = 500, kOften = 25;
  RandomPlay play(GameContent(), 7);
  EXPECT_EQ(play.Play(kMoves), "");
  EXPECT_EQ(play.Play(kSavedMoves, 1), "") << "every move must save its changes";
  // Rare kinds must come up too, or they go unchecked.
  for (int move = 0; move < static_cast<int>(RandomPlay::Move::kCount); ++move) {
    EXPECT_GT(play.Count(static_cast<RandomPlay::Move>(move)), kOften) << "moves of kind " << move;
  }
}

}  // namespace
}  // namespace game
