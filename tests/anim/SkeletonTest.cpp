#include <string>

#include "anim/AnimTest.h"
#include "engine/anim/person/Skeleton.h"
#include "engine/base/run/Log.h"

namespace engine {
namespace {

constexpr auto kLantern = R"({
  "view": [0, 0, 100, 200],
  "bones": [{"name": "root", "at": [50, 200]}, {"name": "arm", "at": [50, 100], "parent": "root"},
            {"name": "hand", "at": [80, 100], "parent": "arm"}],
  "slots": [{"name": "glass", "bone": "root"}, {"name": "light", "bone": "hand"}],
  "skins": {"glass/plain": {"pictures": {"glass": "plain", "light": {"": "dim", "posy": "rose"}}},
            "glass/blue": {"pictures": {"glass": "blue"}},
            "cover/cloth": {"pictures": {}, "hides": ["light"]}},
  "animations": {
    "open": {"seconds": 0.4, "events": [[0, "creak"], [0.4, "click"]], "light": [[0.2, "on"], [0.3, null]],
             "bones": {"arm": [[0, 0], [0.2, 90, "sine"], [0.4, {"turn": 90, "move": [0, 10]}, "line"]]}},
    "swing": {"seconds": 0.2, "loop": true, "events": [[0.1, "tick"]]}}})";

TEST(RigTest, AddsUpChangesAndMovesChildBones) {
  const Rig rig(Json::parse(kLantern));
  Stance stance = rig.Rest();
  const Animation& open = *rig.FindAnimation("open");
  open.AddTo(stance, 0.1);
  EXPECT_NEAR(stance[1].turn, 45, 1e-4);
  open.AddTo(stance, 0.1);
  EXPECT_NEAR(stance[1].turn, 90, 1e-4);
  stance[0].scale = {2, 1};
  // A quarter turn clockwise moves the hand from the right of its joint to below it
  const Vec2 hand = rig.Stand(stance)[2] * Vec2{80, -100};
  EXPECT_NEAR(hand.x, 50, 1e-3);
  EXPECT_NEAR(hand.y, -130, 1e-3);
}

TEST(SkinTest, TheLastPictureOfASlotWins) {
  const Rig rig(Json::parse(kLantern));
  Skin worn;
  for (const char* name : {"glass/plain", "glass/blue"}) worn.Add(*rig.FindSkin(name));
  EXPECT_EQ(*worn.Picture(0, {}), "blue");
  EXPECT_EQ(*worn.Picture(1, {}), "dim");
  EXPECT_EQ(*worn.Picture(1, {"mila", "posy"}), "rose");
  worn.Add(*rig.FindSkin("cover/cloth"));
  EXPECT_EQ(worn.Picture(1, {}), nullptr);
  EXPECT_EQ(rig.SkinNames(), (std::vector<std::string>{"glass/plain", "glass/blue", "cover/cloth"}));
}

TEST(AnimationTest, AddsSkinsOnlyForPartOfItsTime) {
  const Rig rig(Json::parse(kLantern));
  std::string seen;
  for (const double time : {0.1, 0.25, 0.35}) {
    SkinList worn;
    rig.FindAnimation("open")->AddTo(worn, time);
    seen += worn.empty() ? "-" : *worn[0];
  }
  EXPECT_EQ(seen, "-light/on-");
}

class SkeletonTest : public AnimTest {
 protected:
  SkeletonTest() {
    skeleton_.SetRig(std::make_shared<const Rig>(Json::parse(kLantern)));
    skeleton_.Completed.Add([this](const std::string& name) { heard_ += name + "! "; });
    skeleton_.EventReached.Add([this](const std::string& name) { heard_ += name + " "; });
  }
  void Late(int steps) {
    for (; steps > 0; --steps) {
      World::Instance().RunLateFrames();
      Step();
    }
  }

  Skeleton& skeleton_ = object_.Add<Skeleton>();
  std::string heard_;
};

TEST_F(SkeletonTest, ReportsEventsBeforeCompletionAndPlaysOn) {
  skeleton_.SetAnimation("open", false);
  skeleton_.AddAnimation("swing", true);
  Late(21);
  EXPECT_EQ(heard_, "creak ");
  Late(1);
  EXPECT_EQ(heard_, "creak click open! ");
  EXPECT_EQ(skeleton_.AnimationName(), "swing");
  heard_.clear();
  skeleton_.SetSpeed(2);
  Late(11);
  EXPECT_EQ(heard_, "tick swing! tick swing! ");
}

TEST_F(SkeletonTest, PausesWhileHiddenAndHoldsTheLastFrame) {
  skeleton_.SetAnimation("open", false);
  skeleton_.SetSpeed(0);
  Late(2);
  EXPECT_EQ(heard_, "");
  skeleton_.SetSpeed(1);
  Late(2);
  object_.SetActive(false);
  Late(30);
  EXPECT_EQ(heard_, "creak ");
  object_.SetActive(true);
  Late(60);
  EXPECT_EQ(heard_, "creak click open! ");
  EXPECT_EQ(skeleton_.AnimationName(), "open");
  skeleton_.ClearAnimation();
  EXPECT_EQ(skeleton_.AnimationName(), "");
}

TEST_F(SkeletonTest, ListenersCanSetTheNextAnimation) {
  skeleton_.Completed.Add([this](const std::string& name) {
    if (name == "open") skeleton_.SetAnimation("swing", false);
  });
  skeleton_.SetAnimation("open", true);
  Late(23);
  EXPECT_EQ(skeleton_.AnimationName(), "swing");
}

TEST_F(SkeletonTest, LogsNamesThatDoNotExistAndChangesNothing) {
  std::string logged;
  Log::Instance().Listeners.Add([&](const std::string& text, const std::string&, LogType) { logged += text + "\n"; });
  skeleton_.SetAnimation("swing", true);
  skeleton_.SetAnimation("fly", true);
  skeleton_.SetSkin("glass/green");
  EXPECT_EQ(skeleton_.AnimationName(), "swing");
  EXPECT_EQ(logged, "Scene/Thing has no animation \"fly\".\nScene/Thing has no skin \"glass/green\".\n");
  skeleton_.SetRig(std::make_shared<const Rig>(Json::parse(kLantern)));
  skeleton_.SetAnimation("swing", false);
  Late(12);
  EXPECT_EQ(heard_, "");
}

}  // namespace
}  // namespace engine
