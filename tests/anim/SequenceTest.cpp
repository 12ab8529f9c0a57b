#include <string>

#include "anim/AnimTest.h"
#include "engine/anim/Sequence.h"

namespace engine {
namespace {

class SequenceTest : public AnimTest {
 protected:
  std::function<void()> Say(std::string word) {
    return [this, word] { said_ += word; };
  }
  // Moves to x = 1 within 0.2 s.
  TweenHandle Go(SceneObject& object) { return Tween(object).LocalX(1, 0.2f).Ease(Ease::Linear); }

  SceneObject& second_ = scene_.AddChild("Second");
  SceneObject& third_ = scene_.AddChild("Third");
  std::string said_;
};

TEST_F(SequenceTest, JoinStartsAfterThePreviousPartsDelay) {
  Sequence(scene_).Append(Go(object_)).Join(Go(second_).Delay(0.2f)).Join(Go(third_).Delay(0.2f));
  const struct { float first, second, third; } after[] = {{1, 0, 0}, {1, 1, 0}, {1, 1, 1}};
  for (const auto& one : after) {
    Step(11);
    EXPECT_NEAR(place_.Local().x, one.first, 1e-5);
    EXPECT_NEAR(second_.Place().Local().x, one.second, 1e-5);
    EXPECT_NEAR(third_.Place().Local().x, one.third, 1e-5);
  }
}

TEST_F(SequenceTest, RunsCallbacksInOrderInEveryLoop) {
  TweenHandle sequence = Sequence(scene_)
                             .Call(Say("a"))
                             .Append(Go(object_).OnDone(Say("b")))
                             .At(0.1f, Go(second_).OnDone(Say("d")))
                             .Wait(0.1f)
                             .Call(Say("e"))
                             .Loops(2)
                             .OnDone(Say("!"))
                             .OnKill(Say("."));
  Step(6);
  EXPECT_EQ(said_, "a");
  Step(11);
  EXPECT_EQ(said_, "abd");
  Step(8);
  EXPECT_EQ(said_, "abdea");
  EXPECT_LT(place_.Local().x, 0.5f);
  Step(19);
  EXPECT_EQ(said_, "abdeabde!.");
  EXPECT_FALSE(sequence.Running());
}

TEST_F(SequenceTest, PlaysAllPartsBackwards) {
  Sequence(scene_)
      .Call(Say("on "))
      .Append(Go(object_))
      .Append(Tween(object_).LocalX(5, 0.2f).Ease(Ease::Linear))
      .Loops(-1, Loop::ThereAndBack);
  Step(11);
  EXPECT_NEAR(place_.Local().x, 1, 1e-4);
  Step(11);
  EXPECT_NEAR(place_.Local().x, 5, 1e-4);
  Step(11);
  EXPECT_NEAR(place_.Local().x, 1, 1e-4);
  EXPECT_EQ(said_, "on ");
  Step(11);
  EXPECT_NEAR(place_.Local().x, 0, 1e-4);
  EXPECT_EQ(said_, "on on ");
  Step(11);
  EXPECT_NEAR(place_.Local().x, 1, 1e-4);
}

TEST_F(SequenceTest, EaseAppliesToTheWholeSequence) {
  Sequence(scene_).Append(Go(object_)).Append(Go(second_)).Ease(Ease::InQuad);
  Step(11);
  EXPECT_NEAR(place_.Local().x, 0.5f, 1e-4);
  EXPECT_EQ(second_.Place().Local().x, 0);
  Step(11);
  EXPECT_EQ(second_.Place().Local().x, 1);
}

TEST_F(SequenceTest, EndsWithItsOwnerButNotWithAPart) {
  Sequence(object_).Append(Go(second_)).Append(Go(third_)).OnKill(Say("hint"));
  Tweens::KillAll(second_);
  Step(6);
  EXPECT_GT(second_.Place().Local().x, 0);
  second_.Destroy();
  Step(16);
  EXPECT_EQ(third_.Place().Local().x, 1);
  EXPECT_EQ(said_, "hint");

  said_.clear();
  third_.Place().SetLocal({});
  Sequence(object_).Append(Go(third_).OnKill(Say("part "))).Loops(-1).OnKill(Say("whole"));
  Step();
  Tweens::Kill(object_);
  EXPECT_EQ(said_, "part whole");
  const float stopped = third_.Place().Local().x;
  Step(3);
  EXPECT_EQ(third_.Place().Local().x, stopped);
}

TEST_F(SequenceTest, KillsPartsAddedAfterItsOwnerIsDestroyed) {
  Sequence sequence(object_);
  object_.Destroy();
  sequence.Append(Go(second_).OnKill(Say("killed"))).Call(Say("called"));
  EXPECT_EQ(said_, "killed");
  Step(20);
  EXPECT_EQ(said_, "killed");
  EXPECT_EQ(second_.Place().Local().x, 0);
}

TEST_F(SequenceTest, NestsSequencesAndCompletesThem) {
  const auto inner = [this] { return Sequence(scene_).Append(Go(object_)).Call(Say("i")); };
  TweenHandle whole = Sequence(scene_).Append(inner()).Append(inner().Loops(2)).Call(Say("o"));
  EXPECT_EQ(Tweens::Instance().Count(), 1);
  Step(22);
  EXPECT_EQ(said_, "ii");
  whole.Complete();
  EXPECT_EQ(said_, "iiio");
  EXPECT_EQ(place_.Local().x, 1);
  EXPECT_EQ(Tweens::Instance().Count(), 0);
}

}  // namespace
}  // namespace engine
