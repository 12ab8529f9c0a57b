#include <functional>

#include "Page.h"
#include "engine/ui/arrange/Grid.h"
#include "engine/ui/arrange/LayoutParts.h"
#include "engine/ui/arrange/LineLayout.h"

namespace engine {
namespace {

// Is `length` units wide on a single line, and grows in height when it gets less width.
class Running : public Graphic {
 public:
  explicit Running(float length) : length(length) {}
  void Draw(Painter&, float) override {}
  Vec2 PreferredSize(float width) const override {
    if (width == 0) return {length, 10};
    return {std::min(length, width), 10 * std::ceil(length / width)};
  }
  void SetLength(float now) {
    length = now;
    ContentChanged();
  }
  float length;
};

class LayoutTest : public Page {
 protected:
  // Returns "x,y,w,h" of each child, measured from the parent's upper left corner.
  static std::string Boxes(const SceneObject& parent) {
    std::string all;
    const Rect room = parent.Place().Box();
    for (int i = 0; i < parent.ChildCount(); ++i) {
      const Place& place = parent.Child(i).Place();
      const Rect box = place.Box();
      const Vec2 at = place.Local() + Vec2{box.Left(), box.Top()} - Vec2{room.Left(), room.Top()};
      for (const float number : {at.x, -at.y, box.w}) all += std::to_string(std::lround(number)) + ",";
      all += std::to_string(std::lround(box.h)) + " ";
    }
    return all;
  }
};

TEST_F(LayoutTest, ArrangesChildrenInRowsColumnsAndGrids) {
  struct Case {
    const char* what;
    std::function<void(SceneObject&)> group;
    const char* boxes;
  };
  const auto row = [](Across across, Upright upright, ChildSize size, float spacing) {
    return [=](SceneObject& object) {
      Row& made = object.Add<Row>();
      made.SetPadding({.left = 5, .top = 2});
      made.SetSpacing(spacing);
      made.SetAlignment(across, upright);
      made.SetChildSize(size, ChildSize::Own);
    };
  };
  const Case cases[] = {
      {"row", row(Across::Left, Upright::Top, ChildSize::Own, 3), "5,2,20,11 28,2,30,12 61,2,40,13 "},
      {"centred", row(Across::Centre, Upright::Middle, ChildSize::Own, 0), "8,46,20,11 28,45,30,12 58,45,40,13 "},
      {"at the end", row(Across::Right, Upright::Bottom, ChildSize::Own, 0), "10,89,20,11 30,88,30,12 60,87,40,13 "},
      {"filled", row(Across::Left, Upright::Top, ChildSize::Fill, 0), "5,2,32,11 37,2,32,12 68,2,32,13 "},
      {"column",
       [](SceneObject& object) {
         Column& made = object.Add<Column>();
         made.SetSpacing(1);
         made.SetAlignment(Across::Centre, Upright::Top);
       },
       "40,0,20,11 35,12,30,12 30,25,40,13 "},
      {"grid",
       [](SceneObject& object) {
         Grid& made = object.Add<Grid>();
         made.SetCellSize({45, 20});
         made.SetSpacing({10, 5});
         made.SetAlignment(Across::Left, Upright::Bottom);
       },
       "0,55,45,20 55,55,45,20 0,80,45,20 "},
  };
  for (const Case& one : cases) {
    SCOPED_TRACE(one.what);
    SceneObject& object = AddRoom(page_, "Room", {0, 0, 100, 100});
    for (int i = 0; i < 3; ++i) {
      AddBox(object, "Child", {0, 0, 20.0f + 10 * static_cast<float>(i), 11.0f + static_cast<float>(i)});
    }
    one.group(object);
    Layout::Instance().RebuildNow(object);
    EXPECT_EQ(Boxes(object), one.boxes);
  }
}

TEST_F(LayoutTest, IgnoresHiddenChildrenAndStopsWhenDisabled) {
  SceneObject& object = AddRoom(page_, "Room", {0, 0, 100, 100});
  for (int i = 0; i < 4; ++i) AddBox(object, "Child", {0, 90, 10, 10});
  object.Child(0).SetActive(false);
  object.Child(1).Add<LayoutHints>().SetIgnored(true);
  Row& row = object.Add<Row>();
  Step();
  EXPECT_EQ(Boxes(object), "0,0,10,10 0,0,10,10 0,0,10,10 10,0,10,10 ");
  row.SetEnabled(false);
  object.Child(0).SetActive(true);
  Step();
  EXPECT_EQ(Boxes(object), "0,0,10,10 0,0,10,10 0,0,10,10 10,0,10,10 ");
  row.SetEnabled(true);
  Step();
  EXPECT_EQ(Boxes(object), "0,0,10,10 0,0,10,10 10,0,10,10 20,0,10,10 ") << "it catches up when it is enabled again";
}

// A speech bubble is as high as its text, and the list as high as its bubbles, so all sizes depend on each other.
TEST_F(LayoutTest, SettlesNestedSizesInOneCall) {
  SceneObject& list = AddRoom(page_, "List", {0, 0, 100, 10});
  list.Add<Column>().SetChildSize(ChildSize::Fill, ChildSize::Own);
  list.Add<SizeFitter>(false, true);
  Running* last = nullptr;
  for (int i = 0; i < 2; ++i) {
    SceneObject& bubble = AddRoom(list, "Bubble", {0, 0, 10, 10});
    Column& column = bubble.Add<Column>();
    column.SetPadding({5, 5, 5, 5});
    column.SetChildSize(ChildSize::Preferred, ChildSize::Preferred);
    bubble.Add<SizeFitter>(false, true);
    last = &AddRoom(bubble, "Text", {0, 0, 10, 10}).Add<Running>(200.0f);
  }
  Layout::Instance().RebuildNow(list);
  EXPECT_EQ(Boxes(list), "0,0,100,40 0,40,100,40 ");
  EXPECT_EQ(Boxes(list.Child(1)), "5,5,90,30 ");
  EXPECT_EQ(list.Place().Height(), 80);

  last->SetLength(50);
  Step();
  EXPECT_EQ(Boxes(list), "0,0,100,40 0,40,100,20 ");
  EXPECT_EQ(Boxes(list.Child(1)), "5,5,50,10 ");
}

TEST_F(LayoutTest, FollowsEveryChangeInTheNextStep) {
  SceneObject& panel = AddRoom(page_, "Panel", {0, 0, 100, 100});
  SceneObject& object = panel.AddChild("Room");
  object.Place().SetAnchors({0, 0}, {1, 1});
  object.Add<Row>().SetAlignment(Across::Right, Upright::Top);
  AddBox(object, "Child", {0, 0, 10, 10});
  struct Case {
    const char* what;
    std::function<void()> change;
    const char* boxes;
  };
  const Case cases[] = {
      {"first", [] {}, "90,0,10,10 "},
      {"a parent grew", [&] { panel.Place().SetWidth(200); }, "190,0,10,10 "},
      {"a child grew", [&] { object.Child(0).Place().SetWidth(20); }, "180,0,20,10 "},
      {"one came",
       [&] {
         AddBox(object, "Child", {0, 0, 30, 10});
       },
       "150,0,20,10 170,0,30,10 "},
      {"the order changed", [&] { object.Child(1).SetFirstSibling(); }, "150,0,30,10 180,0,20,10 "},
      {"one went", [&] { object.Child(0).Destroy(); }, "180,0,20,10 "},
      {"grew while hidden",
       [&] {
         panel.SetActive(false);
         object.Child(0).Place().SetWidth(40);
         Step();
         panel.SetActive(true);
       },
       "160,0,40,10 "},
  };
  for (const Case& one : cases) {
    SCOPED_TRACE(one.what);
    one.change();
    Step();
    EXPECT_EQ(Boxes(object), one.boxes);
  }
}

TEST_F(LayoutTest, NeverShrinksARowBelowItsFixedParts) {
  SceneObject& object = AddRoom(page_, "Room", {0, 0, 100, 20});
  Row& row = object.Add<Row>();
  row.SetChildSize(ChildSize::Preferred, ChildSize::Fill);
  AddRoom(object, "Long", {0, 0, 1, 1}).Add<Running>(150.0f);
  SceneObject& icons = AddRoom(object, "Icons", {0, 0, 1, 1});
  icons.Add<Row>();
  AddRoom(icons, "Icon", {0, 0, 30, 20});
  Step();
  EXPECT_EQ(Boxes(object), "0,0,70,20 70,0,30,20 ");
}

}  // namespace
}  // namespace engine
