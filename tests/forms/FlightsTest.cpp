/*
 * Checks the pictures that fly from one place to another: how many there are, when they arrive,
 * what they sound like and that their callback runs. Each flying piece is a child of FlightLayer,
 * so its child count tells whether something is still in the air. The tests advance the game step
 * by step and compare game time with the expected arrival, within two steps of tolerance. Further
 * tests remove the goal or the pieces in mid-flight, and follow a reward until the counter shows
 * it.
 */
#include <algorithm>

#include "engine/base/run/Clock.h"
#include "engine/sound/Sounds.h"
#include "forms/FormsTest.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/flights/FlightLayer.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {
namespace {

using testing::ElementsAre;
namespace Animation = MergeItemAnimation;

// Two of these, about 0.036 seconds, are the tolerance for arrival times.
constexpr float kStep = 1 / 55.0f;

class FlightsTest : public FormsTest {
 protected:
  FlightsTest() { to_.Place().SetWorld({3, 4}); }

  /// Runs until nothing flies and returns the most pieces that flew at once.
  int WatchAll() {
    int most = 0;
    // Counts before each step, so pieces that exist right after the call are included.
    for (; FlightLayer().ChildCount() > 0; hands_.Step()) most = std::max(most, FlightLayer().ChildCount());
    return most;
  }
  int PiecesHeard() const {
    const auto& sounds = engine::Sounds::Instance().Latest();
    return static_cast<int>(
        std::count_if(sounds.begin(), sounds.end(), [](const auto& one) { return one.name == "2004"; }));
  }

  engine::SceneObject& scene_ = engine::World::Instance().AddScene("Sky");
  // scene_ must be declared before these two, because members are initialized in order and both
  // are made from it.
  engine::SceneObject &from_ = scene_.AddChild("From"), &to_ = scene_.AddChild("To");
  const engine::Sprite* coin_ = PictureOf(Goal::Coins);
};

TEST_F(FlightsTest, PiecesArriveOneByOneOrTogether) {
  std::vector<float> arrivals;
  std::vector<bool> last;
  const double start = engine::Clock::Instance().GameTime();
  const auto now = [=] { return static_cast<float>(engine::Clock::Instance().GameTime() - start); };
  Animation::SplitAndFly(&from_, coin_, &to_, [&](bool isLast) {
    arrivals.push_back(now());
    last.push_back(isLast);
  });
  EXPECT_EQ(WatchAll(), 6);
  EXPECT_THAT(last, ElementsAre(false, false, false, false, false, true));
  // Six pieces land 0.1 seconds apart, the first after 0.6 and the last after 1.1. Only the last
  // one reports true.
  for (size_t i = 0; i < arrivals.size(); ++i) EXPECT_NEAR(arrivals[i], 0.6f + 0.1f * static_cast<float>(i), 2 * kStep);
  EXPECT_EQ(PiecesHeard(), 6);

  // The number of pieces follows the sum but stops at six, so 3 gives three and 10 gives six. With
  // .seconds at 0.8 the arrival comes after 1.1, while the straight flight takes just its 0.5. A
  // sum of 0 makes no piece and never calls back.
  const struct {
    Animation::Pieces pieces;
    int count;
    float seconds;  // 0: never
  } cases[] = {{{.sum = 3, .seconds = 0.8f}, 3, 1.1f},
               {{.sum = 10, .seconds = 0.8f}, 6, 1.1f},
               {{.sum = 0}, 0, 0},
               {Animation::Straight(0.5f), 1, 0.5f}};
  for (const auto& one : cases) {
    float arrived = 0;
    const float begin = now();
    // Adds up instead of assigning, so a callback that ran twice would give 2.2 instead of 1.1 and
    // fail.
    Animation::SplitAndFly(&from_, coin_, &to_, one.pieces, [&] { arrived += now() - begin; });
    EXPECT_EQ(WatchAll(), one.count);
    EXPECT_NEAR(arrived, one.seconds, 2 * kStep) << one.pieces.sum;
  }
}

TEST_F(FlightsTest, PiecesBurstOutAndDoNotFollowTheirGoal) {
  const engine::Vec2 goal = to_.Place().World();
  Animation::SplitAndFly(&from_, coin_, &to_, {.sum = 1, .size = 42, .scatter = 50, .seconds = 0.5f});
  const engine::Place& piece = FlightLayer().Child(0).Place();
  EXPECT_EQ(piece.Size(), (engine::Vec2{42, 42}));
  const engine::Vec2 start = piece.Anchored();
  hands_.Wait(0.3);
  // After 0.3 seconds the piece has burst out by its scatter of 50 and is about to turn to the
  // goal.
  EXPECT_NEAR((piece.Anchored() - start).Length(), 50, 2);
  to_.Place().SetWorld({});
  engine::Vec2 end;
  // Reads the position only while the piece still exists, so `end` keeps the last place before it
  // vanished. That must be the goal as it was at the start, not where it has moved since.
  for (; FlightLayer().ChildCount() > 0; hands_.Step()) end = piece.World();
  EXPECT_NEAR((goal - end).Length(), 0, 0.5);
}

TEST_F(FlightsTest, PiecesThatFadeReachNoGoal) {
  Animation::SplitAndFade(from_, coin_);
  EXPECT_EQ(FlightLayer().ChildCount(), 6);
  hands_.Wait(0.25);
  EXPECT_LT(FlightLayer().Child(0).Get<engine::Image>()->Alpha(), 0.4f);
  hands_.Wait(0.1);
  EXPECT_EQ(FlightLayer().ChildCount(), 0);
  EXPECT_EQ(PiecesHeard(), 0);
}

// Payments and whole dialogs wait for the end of a flight.
TEST_F(FlightsTest, FlightsAlwaysFinishExactlyOnce) {
  int landed = 0;
  const auto land = [&] { ++landed; };
  TrailEffectUI::ShowCoin(&from_, nullptr, true, land);
  // Without a goal nothing flies, and the callback has to run within the call itself.
  EXPECT_EQ(landed, 1) << "no goal";
  TrailEffectUI::ShowCoin(&from_, &to_, true, land);
  hands_.Wait(0.4);
  to_.Destroy();
  // Destroying the goal must not call back at once; the callback still comes, at the latest 0.4
  // seconds later.
  EXPECT_EQ(landed, 1);
  hands_.Wait(0.4);
  EXPECT_EQ(landed, 2) << "the goal has gone";
  TrailEffectUI::ShowDiamond(&from_, &scene_, false, land);
  hands_.Wait(0.8);
  // Removes the pieces from outside, as a change of screen might. The count must end at exactly 3,
  // whether the callback came before or after.
  FlightLayer().DestroyAllChildren();
  hands_.Wait(1);
  EXPECT_EQ(landed, 3) << "cut short";
}

TEST_F(FlightsTest, CountersRiseOnceAndShake) {
  const engine::Place& icon = engine::World::Instance().FindByName("Coin")->Find("Icon")->Place();
  const engine::Vec2 rest = icon.Anchored();
  const int before = Coins();
  const Reward reward = RewardHelper::MakeReward("2", 60);
  // Grant books the coins while the arguments are evaluated, so the stock is right before the
  // first piece moves.
  TrailEffectUI::FlyReward(reward, &from_, Grant(reward));
  EXPECT_EQ(Coins(), before + 60) << "booked before it flies";
  std::vector<std::string> counts{ShownCoins()};
  float reach = 0;
  for (int step = 0; step < 100; ++step) {
    hands_.Step();
    // Notes only changes of the text. The list must hold two entries, which rules out both a slow
    // count upwards and a second rise.
    if (ShownCoins() != counts.back()) counts.push_back(ShownCoins());
    reach = std::max(reach, (icon.Anchored() - rest).Length());
  }
  EXPECT_THAT(counts, ElementsAre(std::to_string(before), std::to_string(before + 60)));
  EXPECT_GT(reach, 1);
  // The shaking has to end where it began, or the icon would drift a little with each reward.
  EXPECT_NEAR((icon.Anchored() - rest).Length(), 0, 1e-3);
}

}  // namespace
}  // namespace game
