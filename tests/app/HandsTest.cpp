#include <gmock/gmock.h>

#include "AppTest.h"
#include "engine/app/VisibleObject.h"
#include "engine/base/run/Clock.h"
#include "engine/base/run/Random.h"
#include "engine/base/text/Json.h"
#include "engine/input/Input.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/graphics/Label.h"
#include "support/TempFolder.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class Dragged : public Component, public DragHandler {
 public:
  void OnBeginDrag(const Pointer&) override { ++begins; }
  void OnDrag(const Pointer& pointer) override { path.push_back(picture::FromPixel(pointer.At())); }
  void OnEndDrag(const Pointer&) override { ++ends; }

  int begins = 0, ends = 0;
  std::vector<Vec2> path;
};

// Feels how long each tap lasts, in seconds, and how far it slips, in units of the page.
class Skin : public Component, public PressHandler {
 public:
  void OnPointerDown(const Pointer&) override { since_ = Clock::Instance().RealTime(); }
  void OnPointerUp(const Pointer& pointer) override {
    taps.push_back({static_cast<float>(Clock::Instance().RealTime() - since_),
                    (picture::FromPixel(pointer.At()) - picture::FromPixel(pointer.PressedAt())).Length()});
  }

  std::vector<Vec2> taps;

 private:
  double since_ = 0;
};

class HandsTest : public AppTest {
 protected:
  HandsTest() {
    bar_ = &screen_.AddChild("Bar");
    bar_->Place().SetAnchors({0, 0}, {1, 1});
    for (int i = 0; i < 3; ++i) AddButton("Cell", {10 + 100.0f * static_cast<float>(i), 20, 50, 40}, i);
    AddButton("Done", {100, 300, 80, 40}, 10);
    AddButton("Covered", {100, 500, 80, 40}, 11);
    AddField(*bar_, "Cover", {0, 480, 375, 80});
    AddField(*bar_, "Picture", {10, 700, 50, 50});
    AddButton("Hidden", {10, 600, 50, 50}, 12).SetActive(false);
    AddButton("Outside", {400, 600, 50, 50}, 13);
  }
  SceneObject& AddButton(const char* name, Rect box, int number) {
    SceneObject& button = AddField(*bar_, name, box);
    button.Add<Button>().SetClick([this, number] { clicked_.push_back(number); });
    return button;
  }

  SceneObject* bar_;
  std::vector<int> clicked_;
};

TEST_F(HandsTest, TapByNameIndexOrPosition) {
  for (const char* spot : {"Done", "Bar/Done", "Cell", "Cell[2]", "130,21", "140, 320"}) hands_.Tap(spot);
  EXPECT_THAT(clicked_, ElementsAre(10, 10, 0, 2, 1, 10));
}

TEST_F(HandsTest, TapLikeAFinger) {
  constexpr int kTaps = 50;
  constexpr float kRounding = 0.001f;
  Skin& skin = AddField(screen_, "Item", {100, 100, 40, 40}).Add<Skin>();
  const auto tap = [&] {
    Random::Instance().Seed(1);
    skin.taps.clear();
    Hands hands(app_);
    for (int i = 0; i < kTaps; ++i) hands.Tap("Item");
    return skin.taps;
  };
  const std::vector<Vec2> taps = tap();
  ASSERT_EQ(taps.size(), size_t{kTaps});
  const auto [shortest, longest] = std::ranges::minmax_element(taps, {}, [](const Vec2& one) { return one.x; });
  const auto [steadiest, shakiest] = std::ranges::minmax_element(taps, {}, [](const Vec2& one) { return one.y; });
  EXPECT_GE(shortest->x, 0.06f);
  EXPECT_LE(longest->x, 0.2f + kRounding);
  EXPECT_GT(longest->x, 2 * shortest->x);
  EXPECT_GE(steadiest->y, 1 - kRounding);
  EXPECT_LE(shakiest->y, 4 + kRounding);
  EXPECT_GT(shakiest->y, 2 * steadiest->y);
  EXPECT_EQ(tap(), taps) << "the same in every run";
  EXPECT_EQ(Random::Instance().Range(0, 1'000'000), Random(1).Range(0, 1'000'000)) << "the game's chance is its own";
}

TEST_F(HandsTest, ExplainWhyATapFails) {
  const std::pair<const char*, const char*> cases[] = {
      {"Covered", "is covered by Screen/Bar/Cover"}, {"Hidden", "no \"Hidden\" can be seen"},
      {"Outside", "no \"Outside\" can be seen"},     {"ell", "no \"ell\" can be seen"},
      {"Cell[3]", "there are only 3 of \"Cell\""},   {"Picture", "does not react to taps"},
      {"380,20", "lies outside the screen"},
  };
  for (const auto& [spot, reason] : cases) {
    try {
      hands_.Tap(spot);
      ADD_FAILURE() << spot << " was tapped";
    } catch (const PlayError& error) {
      EXPECT_THAT(error.what(), HasSubstr(reason));
    }
  }
  EXPECT_THAT(clicked_, ElementsAre());
}

TEST_F(HandsTest, DragLikeAFinger) {
  Dragged& dragged = AddField(screen_, "Item", {100, 100, 40, 40}).Add<Dragged>();
  hands_.Drag("Item", "300,320");
  EXPECT_EQ(dragged.begins, 1);
  EXPECT_EQ(dragged.ends, 1);
  ASSERT_GE(dragged.path.size(), 5u);
  EXPECT_NEAR(dragged.path.back().x, 300, 0.01);
  EXPECT_NEAR(dragged.path.back().y, 320, 0.01);
  EXPECT_FALSE(Input::Instance().Held());
}

TEST_F(HandsTest, MoveTheClock) {
  hands_.Wait(1);
  EXPECT_EQ(Clock::Instance().Frame(), 55);
  hands_.ShiftClock(1.5);
  EXPECT_EQ(DateTime::Now().ToText("HH:mm:ss"), "22:00:01");
  hands_.SetTime("2025-01-01 08:00");
  EXPECT_EQ(DateTime::Now().ToIso(), "2025-01-01T08:00:00");
  hands_.SetTimeScale(20);
  const double before = Clock::Instance().GameTime();
  hands_.Wait(1);
  EXPECT_NEAR(Clock::Instance().GameTime() - before, 20, 1e-6);
}

TEST_F(HandsTest, SeeOnlyVisibleObjects) {
  SceneObject& list = AddField(screen_, "List", {200, 600, 100, 100});
  list.Add<Mask>();
  AddField(list, "Half", {50, 80, 100, 100}).Add<Label>().SetText("Half \"seen\"");
  const Json tree = Json::parse(DescribeVisibleObjects());
  const auto find = [&](const char* name) {
    for (const Json& one : tree) {
      if (one["name"] == name) return one;
    }
    return Json();
  };
  EXPECT_EQ(find("Done"), Json::parse(R"({"name": "Done", "path": "Screen/Bar/Done", "rect": [100, 300, 80, 40],
                                          "taps": true})"));
  EXPECT_EQ(find("Half")["rect"], Json::parse("[250, 680, 50, 20]"));
  EXPECT_TRUE(find("Hidden").is_null());
  EXPECT_TRUE(find("Outside").is_null());
}

TEST(Headless, SameSeedSameGame) {
  const auto play = [](uint64_t seed) {
    Options options = TestOptions();
    options.seed = seed;
    App app(options);
    SceneObject& screen = World::Instance().AddScene("Screen");
    screen.Add<Canvas>().FitScreen({375, 812});
    app.AddToStage(Stage::Framework, "growth", [&screen] {
      SceneObject& dot = screen.AddChild("Dot");
      dot.Place().SetSizeDelta({10, 10});
      dot.Place().SetAnchored({Random::Instance().Range(-180.0f, 180.0f), Random::Instance().Range(-400.0f, 400.0f)});
    });
    Hands(app).Wait(0.5);
    return DescribeVisibleObjects();
  };
  EXPECT_EQ(play(7), play(7));
  EXPECT_NE(play(7), play(8));
}

}  // namespace
}  // namespace engine
