/*
 * Checks which layers of a room are drawn, in which colours, and how they fade, mirror and extend.
 * Layers are named group/variant, and showing one variant hides the others of its group. A mood is
 * a named choice of such variants with a colour for persons. Each test sets up a room from kRooms,
 * draws it on paper at a fifth of its size and compares single pixels, with plain colours standing
 * for the pictures.
 */
#include <fstream>
#include <string>

#include "anim/AnimTest.h"
#include "engine/anim/scenery/Scenery.h"
#include "engine/base/files/Files.h"
#include "engine/base/run/Log.h"
#include "engine/draw/pixels/Bitmap.h"
#include "support/Paper.h"
#include "support/TempFolder.h"

namespace engine {
namespace {

// Layers with shown are visible from the start, the others only when a mood or the caller asks for
// them. No layer is called light/none; choosing it turns the light off. The mood torn has no
// colour for persons.
constexpr auto kRooms = R"({"shop": {"first": "day",
  "moods": {"day": {"person": "#FFFFFF", "show": ["light/none"]},
            "dark": {"person": "#808080", "show": ["light/dim", "wall/blue"]},
            "torn": {"show": ["wall/red"]}},
  "layers": [
    {"id": "wall/red", "shown": true, "pictures": [{"picture": "red"}]},
    {"id": "wall/blue", "pictures": [{"picture": "blue"}]},
    {"id": "light/dim", "pictures": [{"picture": "grey", "blend": "multiply"}]},
    {"id": "post/post", "shown": true, "over": true, "once": true, "pictures": [{"picture": "post"}]}]}})";

class SceneryTest : public AnimTest {
 protected:
  // Gives the room the size of the paper and centres it there, so that a fifth of a room
  // coordinate is the matching column on the paper.
  SceneryTest() {
    std::ofstream(folder_.Path() / "rooms.json") << kRooms;
    Files::Instance().SetRoots(folder_.Path(), folder_.Path());
    Put("red", {255, 0, 0, 255});
    Put("blue", {0, 0, 255, 255});
    Put("grey", {128, 128, 128, 255});
    // Only the middle is opaque, 15 units wide
    Bitmap post(25, 1);
    post.At(12, 0) = {0, 255, 0, 255};
    Pictures::Instance().Put("post", std::move(post), Room::kSize);
    place_.SetSize(kPaper);
    place_.SetWorld(kPaper / 2);
  }
  void TearDown() override {
    // The paper has to go before the base class ends the world and the run.
    paper_.reset();
    AnimTest::TearDown();
  }
  static void Put(const std::string& name, Pixel colour) {
    Bitmap picture(1, 1);
    picture.At(0, 0) = colour;
    Pictures::Instance().Put(name, std::move(picture), Room::kSize);
  }
  // Returns the colour seen so many units from the left of the room.
  Pixel Seen(int x) {
    // Made on first use, so tests that do not look at pixels need no paper.
    if (!paper_) paper_.emplace(kPaper);
    room_.Draw(paper_->Begin(), 1);
    return paper_->Show().At(x / 5, 80);
  }

  static constexpr Vec2 kPaper = Room::kSize / 5;
  std::optional<Paper> paper_;
  TempFolder folder_;
  Scenery& room_ = object_.Add<Scenery>();
};

TEST_F(SceneryTest, MoodsAndVariantsChooseTheLayers) {
  // The grey light multiplies the wall: 255 * 128 / 255 = 128. Later names win: torn brings back
  // the red wall but keeps the light and the person colour of dark. Likewise light/none removes
  // only the light.
  const struct {
    std::string set;
    Pixel wall;
    float person;
  } cases[] = {{"shop", {255, 0, 0, 255}, 1},
               {"room/shop?set=dark", {0, 0, 128, 255}, 0x80 / 255.0f},
               {"shop?set=dark,torn", {128, 0, 0, 255}, 0x80 / 255.0f},
               {"shop?set=dark,light/none", {0, 0, 255, 255}, 0x80 / 255.0f}};
  for (const auto& one : cases) {
    room_.SetUp(one.set);
    EXPECT_EQ(Seen(20), one.wall) << one.set;
    EXPECT_NEAR(room_.PersonColour().r, one.person, 1e-5) << one.set;
  }
}

TEST_F(SceneryTest, FrontLayersCanBeDrawnSeparately) {
  const Pixel wall{255, 0, 0, 255}, post{0, 255, 0, 255};
  room_.SetUp("shop");
  EXPECT_EQ(Seen(187), post);
  scene_.AddChild("Front").Add<SceneryFront>();
  // As soon as the scene has a SceneryFront, the room leaves out the layers marked over, and the
  // wall shows where the post was.
  EXPECT_EQ(Seen(187), wall);
}

TEST_F(SceneryTest, MirroringSwapsLeftAndRight) {
  Bitmap post(25, 1);
  post.At(5, 0) = {0, 255, 0, 255};
  Pictures::Instance().Put("post", std::move(post), Room::kSize);
  const Pixel wall{255, 0, 0, 255}, green{0, 255, 0, 255};
  // The picture has 25 columns of 15 units, so the room is 375 wide. Column 5 covers 75 to 90, and
  // mirrored 285 to 300; these are points in the middle of both.
  constexpr int kLeft = 82, kRight = 292;
  room_.SetUp("shop");
  EXPECT_EQ(Seen(kLeft), green);
  EXPECT_EQ(Seen(kRight), wall);
  room_.SetUp("shop?mirrored=1");
  EXPECT_EQ(Seen(kLeft), wall);
  EXPECT_EQ(Seen(kRight), green);
}

TEST_F(SceneryTest, ExtendsOnlyLayersThatReachTheScreenEdge) {
  const auto seen = [this](const Rect& screen, Vec2 direction) {
    // Uses new paper for each call, so that nothing drawn before can be mistaken for this result.
    paper_.reset();
    paper_.emplace(kPaper);
    room_.DrawBeyond(paper_->Begin(), 1, screen, direction);
    return paper_->Show().At(187 / 5, 80);
  };
  const Pixel wall{255, 0, 0, 255}, post{0, 255, 0, 255};
  // The second screen is 10 units taller than the room, only at the end towards which {0, 1}
  // points. At the other end both still meet.
  const Rect all{0, 0, kPaper.x, kPaper.y}, higher{0, 0, kPaper.x, kPaper.y + 10};
  room_.SetUp("shop");
  EXPECT_EQ(seen(all, {1, 0}), wall) << "the post stands there once";
  // The screen begins at 37.5 on the paper, in the middle of the post, which covers 36 to 39. The
  // post is cut by the edge and has to continue.
  EXPECT_EQ(seen({kPaper.x / 2, 0, kPaper.x, kPaper.y}, {1, 0}), post) << "half a post would be odd";
  EXPECT_EQ(seen(all, {0, 1}), post);
  EXPECT_NE(seen(higher, {0, 1}), post) << "it ends below the edge";
  EXPECT_EQ(seen(higher, {0, -1}), post);
}

TEST_F(SceneryTest, CrossfadesLayers) {
  room_.SetUp("shop");
  // Set after SetUp, so the red wall is fully visible before the fade begins.
  room_.SetFade(0.2f);
  room_.Show("wall/blue");
  const auto pass = [](int steps) {
    for (; steps > 0; --steps) {
      Step();
      World::Instance().RunLateFrames();
    }
  };
  // The fade of 0.2 s takes 11 steps. After 2 both walls are mixed; after 14 only the blue one is
  // left.
  pass(2);
  const Pixel between = Seen(20);
  EXPECT_GT(between.r, 0);
  EXPECT_GT(between.b, 0);
  pass(12);
  EXPECT_EQ(Seen(20), (Pixel{0, 0, 255, 255}));
}

TEST_F(SceneryTest, LogsNamesThatDoNotExist) {
  std::string logged;
  Log::Instance().Listeners.Add([&](const std::string& text, const std::string&, LogType) { logged += text + "\n"; });
  room_.SetUp("shop?set=dusk,wall/green,wall/blue");
  // A name without a slash is looked up as a mood, one with a slash as a layer. Unknown ones are
  // logged in their order, and the valid one after them still takes effect.
  EXPECT_EQ(logged, "The room has no mood \"dusk\".\nThe room has no layer \"wall/green\".\n");
  EXPECT_TRUE(room_.Shows("wall/blue"));
}

}  // namespace
}  // namespace engine
