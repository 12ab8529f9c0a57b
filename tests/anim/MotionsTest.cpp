/*
 * Plays named motions on an object and checks the state in which they leave it. Motions::Play
 * starts a motion at once and returns a handle, and Step moves it on. The motions come from the
 * game's own content, so a change there can break these tests.
 */
#include <fstream>

#include "anim/AnimTest.h"
#include "engine/anim/Motions.h"
#include "engine/base/files/Files.h"
#include "support/Folders.h"

namespace engine {
namespace {

class MotionsTest : public AnimTest {
 protected:
  MotionsTest() { Files::Instance().SetRoots(SourceFolder() / "content/art/ui", ""); }
};

// Uses the numbers from the game's content.
TEST_F(MotionsTest, EndAtTheExpectedScaleAndPosition) {
  const struct {
    const char* name;
    float scale;
  } cases[] = {{"dialogOpen", 1}, {"dialogClose", 0.3f}, {"merge", 1}, {"counterBump", 1}};
  for (const auto& one : cases) {
    // Starts each case afresh, since dialogClose leaves the object at 0.3.
    place_.SetScale(1);
    place_.SetAnchored({30, 40});
    const TweenHandle motion = Motions::Play(object_, one.name);
    EXPECT_TRUE(motion.Running()) << one.name;
    Step(60);
    EXPECT_FALSE(motion.Running()) << one.name;
    EXPECT_EQ(place_.Scale(), (Vec2{one.scale, one.scale})) << one.name;
    EXPECT_NEAR(place_.Anchored().y, 40, 1e-4) << one.name;
  }
  for (const char* endless : {"ready", "pulse", "arrow", "glowTurn"}) {
    TweenHandle motion = Motions::Play(object_, endless);
    Step(2000);
    EXPECT_TRUE(motion.Running()) << endless;
    // An endless motion would otherwise go on changing the object while the next one is tested.
    motion.Kill();
  }
}

TEST_F(MotionsTest, AnimationsOfTheGuideHandReplaceEachOther) {
  // Click shows and enlarges the child of this name, so it has to exist before the motion starts.
  SceneObject& ring = object_.AddChild("Ring");
  Motions::Play(object_, "Click");
  Step(45);
  EXPECT_TRUE(ring.Active());
  EXPECT_GT(ring.Place().Scale().x, 1);
  Motions::Play(object_, "ClickNoCircle");
  // Checked without a step: replacing Click hides the ring immediately.
  EXPECT_FALSE(ring.Active());
  Step(10);
  EXPECT_LT(place_.Scale().x, 1);
  Motions::Play(object_, "Idle");
  Step(10);
  EXPECT_EQ(place_.Scale().x, 1);
}

}  // namespace
}  // namespace engine
