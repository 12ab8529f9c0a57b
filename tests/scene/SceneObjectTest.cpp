#include <gtest/gtest.h>

#include <string>

#include "engine/base/links/Signal.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"

namespace engine {
namespace {

std::string heard;

class Recorder : public Component {
 public:
  explicit Recorder(std::string name = "") : name(std::move(name)) {}
  void OnCreated() override { Hear("created"); }
  void OnEnabled() override { Hear("enabled"); }
  void OnFirstFrame() override { Hear("first"); }
  void OnFrame(float) override { Hear("frame"); }
  void OnDisabled() override { Hear("disabled"); }
  void OnDestroyed() override { Hear("destroyed"); }
  void Hear(const std::string& what) { heard += name + what + " "; }

  std::string name;
  Ref<SceneObject> friendly;
};

// Hides itself when created and appears when there is news.
class HidesItself : public Recorder {
 public:
  void OnCreated() override {
    news.Add(On<&HidesItself::Show>(this));
    Object().SetActive(false);
  }
  void Show() { Object().SetActive(true); }

  inline static Signal<> news;
};

class DestroysItself : public Component {
 public:
  void OnCreated() override { Object().Destroy(); }
};

class SceneObjectTest : public testing::Test {
 protected:
  SceneObjectTest() { heard.clear(); }
  ~SceneObjectTest() override {
    World::Instance().End();
    EndRun();
  }
  SceneObject& scene_ = World::Instance().AddScene("Scene");
};

TEST_F(SceneObjectTest, CallsLifecycleHooksOncePerChange) {
  auto made = SceneObject::Make("A");
  made->Add<Recorder>();
  EXPECT_EQ(heard, "");
  SceneObject& object = scene_.Adopt(std::move(made));
  object.SetActive(true);
  World::Instance().RunFrames(0);
  scene_.SetActive(false);
  World::Instance().RunFrames(0);
  scene_.SetActive(true);
  const Ref<SceneObject> ref(object);
  object.Destroy();
  EXPECT_FALSE(ref);
  EXPECT_EQ(scene_.Find("A"), nullptr);
  EXPECT_EQ(heard, "created enabled first frame disabled enabled disabled ");
  World::Instance().FreeDestroyed();
  EXPECT_EQ(heard, "created enabled first frame disabled enabled disabled destroyed ");
}

TEST_F(SceneObjectTest, MayHideOrDestroyItselfWhenCreated) {
  scene_.AddChild("A").Add<HidesItself>();
  EXPECT_FALSE(scene_.Find("A")->Active());
  scene_.AddChild("B").Add<DestroysItself>();
  EXPECT_EQ(scene_.Find("B"), nullptr);
  World::Instance().RunFrames(0);
  EXPECT_EQ(heard, "");
  HidesItself::news();
  EXPECT_EQ(heard, "enabled ") << "hidden components still listen, and are not created again";

  heard.clear();
  auto family = SceneObject::Make("Family");
  family->AddChild("C").Add<DestroysItself>();
  family->AddChild("D").Add<Recorder>();
  scene_.Adopt(std::move(family));
  EXPECT_EQ(heard, "created enabled ") << "the next one wakes up anyway";
}

TEST_F(SceneObjectTest, CopyRemapsInternalReferencesOnly) {
  SceneObject& row = scene_.AddChild("Row");
  row.Place().SetAnchored({3, 4});
  SceneObject& icon = row.AddChild("Icon");
  SceneObject& other = scene_.AddChild("Other");
  row.Add<Recorder>().friendly = icon;
  icon.Add<Recorder>("icon ").friendly = other;

  SceneObject& copy = row.CopyTo(other);
  EXPECT_EQ(copy.Name(), "Row");
  EXPECT_EQ(copy.Place().Anchored(), (Vec2{3, 4}));
  EXPECT_EQ(copy.Get<Recorder>()->friendly.Get(), copy.Find("Icon"));
  EXPECT_EQ(copy.Find("Icon")->Get<Recorder>()->friendly.Get(), &other);
  EXPECT_EQ(row.Get<Recorder>()->friendly.Get(), &icon);
}

TEST_F(SceneObjectTest, FindsByPathNameTagAndClass) {
  SceneObject& hidden = scene_.AddChild("Panel");
  hidden.AddChild("Button").Add<Recorder>();
  hidden.SetActive(false);
  SceneObject& shown = scene_.AddChild("Panel");
  SceneObject& button = shown.AddChild("Button");
  button.SetTag("Character");
  button.Add<Recorder>();
  EXPECT_EQ(scene_.Find("Panel/Button"), hidden.Find("Button"));
  EXPECT_EQ(scene_.FindActive("Panel/Button"), &button);
  EXPECT_EQ(scene_.FindInChildren("Button"), hidden.Find("Button"));
  EXPECT_EQ(World::Instance().FindByTag("Character"), &button);
  EXPECT_EQ(World::Instance().FindByName("Button"), &button);
  EXPECT_EQ(&World::Instance().FindByClass<Recorder>()->Object(), &button);
  EXPECT_EQ(World::Instance().FindByName("Nobody"), nullptr);
}

TEST_F(SceneObjectTest, PlacesFollowAnchorsAndScale) {
  SceneObject& panel = scene_.AddChild("Panel");
  panel.Place().SetSizeDelta({100, 50});
  panel.Place().SetScale(2);
  SceneObject& corner = panel.AddChild("Corner");
  corner.Place().SetAnchors({1, 1}, {1, 1});
  corner.Place().SetAnchored({-10, -5});
  EXPECT_EQ(corner.Place().World(), (Vec2{80, 40}));
  SceneObject& filling = panel.AddChild("Filling");
  filling.Place().SetAnchors({0, 0}, {1, 1});
  filling.Place().SetOffsets({1, 2}, {-3, -4});
  EXPECT_EQ(filling.Place().Size(), (Vec2{96, 44}));
  panel.Place().SetSize({200, 50});
  EXPECT_EQ(filling.Place().Size(), (Vec2{196, 44}));
  EXPECT_EQ(corner.Place().World(), (Vec2{180, 40}));
  filling.Place().MovePivot({0, 1});
  EXPECT_EQ(filling.Place().OffsetMin(), (Vec2{1, 2}));
  EXPECT_EQ(filling.Place().OffsetMax(), (Vec2{-3, -4}));

  corner.SetParent(scene_, SceneObject::Keep::OnScreen);
  EXPECT_EQ(corner.Place().World(), (Vec2{180, 40}));
  EXPECT_EQ(corner.Place().WorldScale(), (Vec2{2, 2}));
  corner.SetParent(panel, SceneObject::Keep::OnScreen);
  EXPECT_NEAR(corner.Place().Scale().x, 1, 1e-5);
  EXPECT_NEAR(corner.Place().Local().x, 90, 1e-4);
}

}  // namespace
}  // namespace engine
