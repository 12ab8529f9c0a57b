/*
 * Checks that a pool hands out copies of lamp_, resets a copy when it comes back, refuses objects
 * that aren't its own, and that copies with MergeAutoKillPooled return by themselves. Lamp counts
 * its resets, which shows whether a return was accepted once or twice.
 */
#include "app/AppTest.h"
#include "game/merge/screens/pools/MergeObjectPool.h"

namespace game {
namespace {

using engine::SceneObject;

struct Lamp : engine::Component, IRecyclable {
  void ResetBeforeRecycle() override { ++resets; }
  int resets = 0;
};

class ObjectPoolTest : public engine::AppTest {
 protected:
  ObjectPoolTest() {
    lamp_.SetActive(false);
    lamp_.Add<Lamp>();
    lamp_.Add<MergeAutoKillPooled>();
  }
  MergeObjectPool& MakePool(int size) { return World().AddChild("Pool").Add<MergeObjectPool>(lamp_, size); }
  static SceneObject& World() { return engine::World::Instance().Root(); }

  SceneObject& lamp_ = World().AddChild("Lamp");
};

TEST_F(ObjectPoolTest, CopiesAreReusedAfterAReset) {
  MergeObjectPool &pool = MakePool(1), &other = MakePool(0);
  EXPECT_EQ(pool.Object().ChildCount(), 1);
  SceneObject &first = pool.GetObject(), &second = pool.GetObject();
  // Away from its pool in the scene, the copy must still be recognised by the pool that made it.
  first.SetParent(World(), SceneObject::Keep::InParent);
  other.ReturnObject(&first);
  pool.ReturnObject(&lamp_);
  pool.ReturnObject(nullptr);
  EXPECT_TRUE(first.Active()) << "only its own pool takes it back";
  pool.ReturnObject(&first);
  pool.ReturnObject(&first);
  EXPECT_EQ(first.Get<Lamp>()->resets, 1);
  EXPECT_EQ(&pool.GetObject(), &first);
  EXPECT_NE(&pool.GetObject(), &first) << "it was in the pool only once";
  pool.Reset();
  EXPECT_FALSE(first.Active() || second.Active());
}

TEST_F(ObjectPoolTest, EffectsReturnAfterTwoSeconds) {
  MergeObjectPool& pool = MakePool(0);
  // The second round shows that the two seconds start anew after a copy has gone back.
  for (int round = 0; round < 2; ++round) {
    const SceneObject& object = pool.GetObject();
    hands_.Wait(1.9);
    EXPECT_TRUE(object.Active());
    hands_.Wait(0.2);
    EXPECT_FALSE(object.Active());
  }
}

}  // namespace
}  // namespace game
