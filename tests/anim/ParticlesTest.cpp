/*
 * Checks how long particle effects play, when they report their end, and how calls on a parent
 * reach the effects below it. The looks come from a small JSON file written for each test, so the
 * expected step counts can be worked out from its numbers. A step lasts 1/55 s.
 */
#include <fstream>

#include "anim/AnimTest.h"
#include "engine/anim/particles/Particles.h"
#include "engine/base/files/Files.h"
#include "engine/draw/pixels/Bitmap.h"
#include "support/TempFolder.h"

namespace engine {
namespace {

class ParticlesTest : public AnimTest {
 protected:
  // The looks cover the three ways to emit: all at once, for a limited time and forever.
  // BoxExplode is just another name for burst.
  ParticlesTest() {
    std::ofstream(folder_.Path() / "particles.json") << R"({
      "looks": {"burst": {"pictures": ["dot"], "atOnce": 5, "life": [0.2, 0.2]},
                "smoke": {"pictures": ["dot"], "perSecond": 10, "forever": true, "life": [0.5, 0.5]},
                "spray": {"pictures": ["dot"], "perSecond": 10, "seconds": 1, "life": [0.5, 0.5]}},
      "names": {"BoxExplode": "burst"}})";
    Files::Instance().SetRoots(folder_.Path(), folder_.Path());
    Pictures::Instance().Put("dot", Bitmap(1, 1), {1, 1});
  }
  // All effects share the counter stopped_, so a test sets it back before it counts.
  Particles& Make(const char* look) {
    Particles& made = scene_.AddChild(look).Add<Particles>();
    made.SetLook(look);
    made.Stopped.Add([this] { ++stopped_; });
    return made;
  }
  // Steps until no particle is left, for at most 5 s.
  int StepsToEnd(const Particles& particles) {
    int steps = 0;
    for (; particles.Playing() && steps < 275; ++steps) {
      World::Instance().RunLateFrames();
      Step();
    }
    return steps;
  }

  TempFolder folder_;
  int stopped_ = 0;
};

TEST_F(ParticlesTest, EndsWithTheLastParticleAndNotifiesOnce) {
  // The time is that of emitting plus one life: burst takes 0.2 s * 55 = 11 steps and spray (1 +
  // 0.5) s * 55 = 82.5. Smoke never ends and reaches the limit of 275.
  const struct {
    const char* look;
    int steps;
  } cases[] = {{"burst", 11}, {"BoxExplode", 11}, {"spray", 83}, {"smoke", 275}};
  for (const auto& one : cases) {
    stopped_ = 0;
    Particles& particles = Make(one.look);
    particles.Play();
    EXPECT_NEAR(StepsToEnd(particles), one.steps, 2) << one.look;
    EXPECT_EQ(stopped_, particles.Playing() ? 0 : 1) << one.look;
  }
}

TEST_F(ParticlesTest, AllParticlesBelowAnObjectGetItsOrder) {
  Particles& smoke = Make("smoke");
  Particles& spray = Make("spray");
  // An inactive object must get the order too.
  smoke.Object().SetActive(false);
  Particles::SetParticleOrder(scene_, 7);
  EXPECT_EQ(smoke.Order(), 7);
  EXPECT_EQ(spray.Order(), 7);
}

TEST_F(ParticlesTest, StopLetsParticlesFinishAndClearRemovesThem) {
  Particles& smoke = Make("smoke");
  Particles& spray = Make("spray");
  Particles::PlayParticle(scene_);
  for (int i = 0; i < 40; ++i) {
    World::Instance().RunLateFrames();
    Step();
  }
  Particles::StopBelow(scene_);
  EXPECT_TRUE(smoke.Playing());
  // Nothing new is emitted after the stop, so the youngest particle decides. It lives 0.5 s, or
  // 27.5 steps, less its age at the stop.
  EXPECT_NEAR(StepsToEnd(smoke), 25, 5);
  Particles::PlayParticle(scene_);
  Particles::StopBelow(scene_);
  Particles::ClearBelow(scene_);
  // Stopping alone would let smoke play on; clearing ends both without a step.
  EXPECT_FALSE(smoke.Playing() || spray.Playing());
}

}  // namespace
}  // namespace engine
