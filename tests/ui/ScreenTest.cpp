#include <fstream>
#include <span>
#include <utility>

#include "Page.h"
#include "engine/anim/scenery/Scenery.h"
#include "engine/base/files/Files.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Group.h"
#include "engine/ui/Mask.h"
#include "engine/ui/controls/ScrollView.h"
#include "support/Allocations.h"
#include "support/TempFolder.h"

namespace engine {
namespace {

constexpr Colour kRed{1, 0, 0, 1}, kGreen{0, 1, 0, 1}, kBlue{0, 0, 1, 1};

class ScreenTest : public Page {
 protected:
  void Draw() {
    painter_.Begin(screen::View({375, 812}), {375, 812});
    screen::Draw(painter_);
  }
  // Returns what a window shows that has 600 units on either side of the screen.
  Bitmap DrawInWideWindow() {
    constexpr Vec2 kWindow{1575, 812};
    Renderer renderer(kWindow);
    painter_.Begin(Matrix::Moved({600, 0}) * screen::View({375, 812}), kWindow);
    screen::Draw(painter_, {1800, 0});
    renderer.Show(painter_);
    return renderer.ReadPixels();
  }
  static SceneObject& AddBlock(SceneObject& parent, const std::string& name, Rect box, const Colour& colour) {
    SceneObject& object = AddBox(parent, name, box);
    object.Get<Block>()->SetColour(colour);
    return object;
  }

  // A point next to the screen, with the colour seen there and the object hit by a tap. Scenery takes no taps.
  struct Point {
    const char* what;
    Vec2 at;
    Pixel colour;
    const char* touched;
  };
  // `corner` is the position of the screen's lower left corner in the picture.
  void Expect(std::span<const Point> points, const Bitmap& picture, Vec2 corner) {
    for (const Point& point : points) {
      SCOPED_TRACE(point.what);
      EXPECT_EQ(picture.At(static_cast<int>(corner.x + point.at.x), static_cast<int>(corner.y - point.at.y)),
                point.colour);
      EXPECT_EQ(TopAt(point.at), point.touched);
    }
  }

  Painter painter_;
};

TEST_F(ScreenTest, DrawsByCanvasOrderThenTreeOrder) {
  class Drawn : public Graphic {
    void Draw(Painter&, float alpha) override {
      heard += Object().Name() + " " + std::to_string(static_cast<int>(alpha * 100 + 0.5f)) + ", ";
    }
  };
  const auto add = [](SceneObject& parent, const char* name) -> SceneObject& {
    SceneObject& object = parent.AddChild(name);
    object.Add<Drawn>();
    return object;
  };
  SceneObject& a = add(page_, "a");
  SceneObject& b = add(a, "b");
  SceneObject& c = add(page_, "c");
  add(c, "d");
  a.Add<Group>().SetAlpha(0.5f);
  b.Add<Group>().SetAlpha(0.5f);
  Draw();
  EXPECT_EQ(heard, "a 100, b 50, c 100, d 100, ");

  heard.clear();
  b.Add<Canvas>(1);
  c.SetFirstSibling();
  Draw();
  EXPECT_EQ(heard, "c 100, d 100, a 100, b 50, ") << "the rest of its alpha comes with the whole group";

  heard.clear();
  c.Add<Group>().SetAlpha(0);
  b.Get<Drawn>()->SetEnabled(false);
  Draw();
  EXPECT_EQ(heard, "a 100, ");
}

TEST_F(ScreenTest, ClipsToAllParentMasks) {
  Renderer renderer(Vec2{375, 812});
  renderer.SetBackground({0, 0, 0, 1});
  SceneObject& outer = AddRoom(page_, "Outer", {100, 100, 100, 100});
  outer.Add<Mask>();
  AddBlock(outer, "Red", {-50, 0, 200, 100}, kRed);
  SceneObject& inner = AddRoom(outer, "Inner", {50, 20, 100, 60});
  inner.Add<Mask>();
  AddBlock(inner, "Green", {-50, -50, 300, 300}, kGreen);
  AddBlock(inner, "Lifted", {0, 150, 50, 50}, kBlue).Add<Canvas>(1);
  AddBlock(page_, "After", {0, 0, 300, 50}, kBlue);
  Draw();
  renderer.Show(painter_);
  const Bitmap shown = renderer.ReadPixels();
  const struct {
    const char* what;
    int x, y;
    Pixel colour;
  } points[] = {
      {"outer mask", 90, 150, {0, 0, 0, 255}},
      {"inside it", 110, 150, {255, 0, 0, 255}},
      {"below the inner one", 160, 110, {255, 0, 0, 255}},
      {"inside both", 160, 150, {0, 255, 0, 255}},
      {"only in the inner one", 210, 150, {0, 0, 0, 255}},
      {"a canvas of its own", 160, 290, {0, 0, 255, 255}},
      {"behind the masks", 20, 20, {0, 0, 255, 255}},
  };
  for (const auto& point : points) EXPECT_EQ(shown.At(point.x, 811 - point.y), point.colour) << point.what;
}

TEST_F(ScreenTest, AGroupFadesAsOnePicture) {
  Renderer renderer(Vec2{375, 812});
  SceneObject& paper = AddRoom(page_, "Paper", {100, 100, 100, 100});
  paper.Add<Group>().SetAlpha(0.5f);
  AddBlock(paper, "Red", {0, 0, 100, 100}, kRed);
  AddBlock(paper, "Green", {20, 20, 60, 60}, kGreen);
  AddBlock(paper, "Lifted", {0, 200, 50, 50}, kGreen).Add<Canvas>(1);
  AddBlock(page_, "After", {0, 0, 50, 50}, kBlue);
  Draw();
  renderer.Show(painter_);
  const Bitmap shown = renderer.ReadPixels();
  const auto at = [&](int x, int y) { return shown.At(x, 811 - y); };
  EXPECT_NEAR(at(110, 110).r, 128, 1);
  EXPECT_NEAR(at(150, 150).g, 128, 1);
  EXPECT_EQ(at(150, 150).r, 0) << "nothing shines through";
  EXPECT_NEAR(at(110, 310).g, 128, 1) << "also on a canvas of its own";
  EXPECT_EQ(at(20, 20), (Pixel{0, 0, 255, 255}));
}

TEST_F(ScreenTest, BackgroundsExtendToTheWindowEdges) {
  AddBlock(page_, "Wall", {0, 0, 375, 812}, kRed);
  AddBlock(page_, "Awning", {0, 700, 375, 50}, kBlue);
  AddBlock(page_, "Card", {0, 100, 100, 100}, kGreen);
  AddBlock(page_, "Glow", {-50, 500, 475, 100}, kBlue);
  AddBlock(page_, "RisingCurtain", {-10, 770, 395, 812}, kBlue);
  AddBlock(page_, "Mask", {0, 300, 375, 50}, kGreen).Get<Block>()->SetHole(Block::Opening{{-25, -25, 50, 50}});
  const Bitmap shown = DrawInWideWindow();
  for (const int x : {1, 300, 599, 800, 1000, 1573}) {
    EXPECT_EQ(shown.At(x, 400), (Pixel{255, 0, 0, 255})) << x;
    EXPECT_EQ(shown.At(x, 811 - 720), (Pixel{0, 0, 255, 255})) << x;
    EXPECT_EQ(shown.At(x, 811 - 790), (Pixel{0, 0, 255, 255})) << x;
  }
  EXPECT_EQ(shown.At(650, 811 - 150), (Pixel{0, 255, 0, 255}));
  EXPECT_EQ(shown.At(550, 811 - 150), (Pixel{255, 0, 0, 255})) << "everything else stays on the screen";
  EXPECT_EQ(shown.At(560, 811 - 550), (Pixel{0, 0, 255, 255})) << "a glow shines beyond it";
  EXPECT_EQ(shown.At(400, 811 - 550), (Pixel{255, 0, 0, 255})) << "once";
  EXPECT_EQ(shown.At(787, 811 - 325), (Pixel{255, 0, 0, 255}));
  EXPECT_EQ(shown.At(412, 811 - 325), (Pixel{0, 255, 0, 255})) << "so do holes";
}

TEST_F(ScreenTest, ShowsWideSceneryFullyBeforeRepeating) {
  const TempFolder folder;
  std::ofstream(folder.Path() / "rooms.json")
      << R"({"sea": {"first": "day", "moods": {"day": {"show": []}},)"
      << R"("layers": [{"id": "sea/sea", "shown": true, "pictures": [{"picture": "sea"}]}]}})";
  Files::Instance().SetRoots(folder.Path(), folder.Path());
  Bitmap sea(2, 1);
  sea.At(0, 0) = {255, 0, 0, 255};
  sea.At(1, 0) = {0, 255, 0, 255};
  Pictures::Instance().Put("sea", std::move(sea), Room::kSize);
  SceneObject& place = AddRoom(page_, "Place", {-100, 0, 575, 812});
  place.Add<Scenery>().SetRoom("sea");
  const std::pair<int, bool> seen[] = {{150, false}, {350, true},   {700, true},
                                       {900, false}, {1200, false}, {1400, true}};
  Bitmap shown = DrawInWideWindow();
  for (const auto& [x, isLeft] : seen) EXPECT_EQ(shown.At(x, 400).r > 128, isLeft) << x;

  place.Place().SetAnchored(place.Place().Anchored() + Vec2{0, 200});
  shown = DrawInWideWindow();
  for (const int x : {150, 550, 1000, 1400}) {
    EXPECT_EQ(shown.At(x, 811 - 100), shown.At(x, 400)) << "it goes on below its end, at " << x;
  }
}

TEST_F(ScreenTest, ListsExtendToTheWindowEdges) {
  AddBlock(page_, "Wall", {0, 0, 375, 812}, kRed);
  const auto addList = [this](const char* name, Rect box, const char* card) -> SceneObject& {
    SceneObject& list = AddRoom(page_, name, box);
    list.Add<ScrollView>().SetDirections(true, false);
    AddBlock(list, card, {0, 0, 3000, 50}, kGreen);
    return list;
  };
  addList("Guests", {0, 600, 375, 50}, "Guest");
  SceneObject& tabs = addList("Tabs", {100, 500, 275, 50}, "Tab");
  tabs.Add<Mask>();
  addList("Prizes", {100, 400, 200, 50}, "Prize").Add<Mask>();
  AddBlock(page_, "Parked", {380, 300, 100, 50}, kGreen);
  const Bitmap shown = DrawInWideWindow();

  const Point points[] = {
      {"a row as wide as the screen", {900, 620}, {0, 255, 0, 255}, "Guest"},
      {"a row that is cut at the edge", {900, 520}, {0, 255, 0, 255}, "Tab"},
      {"and before it", {50, 520}, {255, 0, 0, 255}, "Wall"},
      {"a row inside the screen", {400, 420}, {255, 0, 0, 255}, ""},
      {"what waits beside the screen", {400, 320}, {255, 0, 0, 255}, ""},
  };
  Expect(points, shown, {600, 811});
  tabs.Get<ScrollView>()->SetDirections(false, false);
  EXPECT_EQ(TopAt({900, 520}), "") << "a list that no longer scrolls ends with the screen";
  AddBlock(page_, "Scrim", {0, 0, 375, 812}, kBlue);
  EXPECT_EQ(TopAt({900, 620}), "") << "a dialog shuts off what lies beside it, too";
}

TEST_F(ScreenTest, ListsAndRoofsExtendInTallWindows) {
  constexpr Vec2 kWindow{375, 1412};
  Renderer renderer(kWindow);
  AddBlock(page_, "Wall", {0, 0, 375, 812}, kRed);
  AddBlock(page_, "Roof", {0, 712, 375, 100}, kGreen);
  const auto addList = [this](Rect box, const char* card) {
    SceneObject& list = AddRoom(page_, "List", box);
    list.Add<ScrollView>().SetDirections(false, true);
    list.Add<Mask>();
    AddBlock(list, card, {0, -1000, 100, 2000}, kGreen);
    AddBlock(list, "Button", {0, -150, 100, 50}, kBlue);
  };
  addList({0, 0, 100, 400}, "Page");
  addList({200, 100, 100, 300}, "Prize");
  painter_.Begin(Matrix::Moved({0, 300}) * screen::View({375, 812}), kWindow);
  screen::Draw(painter_, {0, 900});
  renderer.Show(painter_);
  const Bitmap shown = renderer.ReadPixels();

  const Point points[] = {
      {"a list that reaches the lower edge", {50, -200}, {0, 255, 0, 255}, "Page"},
      {"a button that has left the screen with it", {50, -125}, {0, 0, 255, 255}, "Button"},
      {"one that ends above it", {250, -200}, {255, 0, 0, 255}, ""},
      {"a low roof at the top", {50, 1100}, {0, 255, 0, 255}, ""},
  };
  Expect(points, shown, {0, 1111});
}

TEST_F(ScreenTest, RedrawsWithoutAllocatingMemory) {
  SceneObject& window = AddRoom(page_, "Window", {0, 0, 100, 100});
  window.Add<Mask>();
  window.Add<Group>();
  for (int i = 0; i < 50; ++i) AddBox(window, "Box", {0, 0, 10, 10});
  for (int i = 0; i < 3; ++i) {
    Step();
    Draw();
  }
  const int before = Allocations();
  window.Place().SetAnchored({60, 60});
  Step();
  Draw();
  EXPECT_EQ(Allocations(), before);
}

}  // namespace
}  // namespace engine
