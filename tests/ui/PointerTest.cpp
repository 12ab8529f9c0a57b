#include <functional>

#include "Page.h"
#include "engine/ui/Group.h"
#include "engine/ui/Mask.h"

namespace engine {
namespace {

class PointerTest : public Page {
 protected:
  class Hearing : public Component {
   protected:
    void Hear(const char* what) { heard += Object().Name() + " " + what + ", "; }
  };
  class Pressed : public Hearing, public PressHandler {
    void OnPointerDown(const Pointer&) override { Hear("down"); }
    void OnPointerUp(const Pointer&) override { Hear("up"); }
  };
  class Clicked : public Hearing, public ClickHandler {
    void OnPointerClick(const Pointer&) override { Hear("click"); }
  };
  class Dragged : public Hearing, public DragHandler {
    void OnBeginDrag(const Pointer&) override { Hear("begin"); }
    void OnDrag(const Pointer&) override { Hear("drag"); }
    void OnEndDrag(const Pointer&) override { Hear("end"); }
  };

  PointerTest() {
    list_.Add<Dragged>();
    button_.Add<Pressed>();
    button_.Add<Clicked>();
    item_.Add<Pressed>();
    item_.Add<Clicked>();
    item_.Add<Dragged>();
    AddBox(page_, "Cover", {200, 100, 100, 50});
  }

  SceneObject& list_ = AddBox(page_, "List", {0, 0, 100, 300});
  SceneObject& button_ = AddBox(list_, "Button", {0, 0, 100, 50});
  SceneObject& item_ = AddBox(page_, "Item", {200, 0, 100, 100});
};

TEST_F(PointerTest, SendsPressClickAndDragEventsInOrder) {
  struct Case {
    Vec2 pressed;
    std::vector<Vec2> moved;
    const char* heard;
  };
  const Case cases[] = {
      {{10, 10}, {}, "Button down, Button up, Button click, "},
      {{10, 10}, {{16, 13}}, "Button down, Button up, Button click, "},
      {{10, 10}, {{150, 10}}, "Button down, Button up, List begin, List drag, List end, "},
      {{10, 10}, {{10, 40}, {10, 10}}, "Button down, Button up, List begin, List drag, List drag, List end, "},
      {{210, 10},
       {{240, 10}, {250, 10}},
       "Item down, Item begin, Item drag, Item drag, Item up, Item click, Item end, "},
      {{210, 10}, {{210, 120}}, "Item down, Item begin, Item drag, Item up, Item end, "},
      {{210, 10}, {{10, 10}}, "Item down, Item begin, Item drag, Item up, Item end, "},
      {{350, 10}, {{210, 10}}, ""},
  };
  for (const Case& one : cases) {
    heard.clear();
    Press(one.pressed);
    for (const Vec2 at : one.moved) MoveTo(at);
    Release();
    EXPECT_EQ(heard, one.heard);
  }
}

TEST_F(PointerTest, NewDialogIgnoresRapidTapsAtFirst) {
  constexpr const char* kTapped = "New down, New up, New click, ";
  const auto tapped = [](Vec2 at) {
    heard.clear();
    Tap(at);
    return heard;
  };
  Tap({20, 20});
  SceneObject& dialog = AddBox(page_, "New", {0, 0, 300, 300});
  dialog.Add<Pressed>();
  dialog.Add<Clicked>();
  Pointer::Instance().Welcome(dialog);
  Step();
  Pointer::Instance().Welcome(AddBox(page_, "Toast", {300, 700, 50, 50}));
  EXPECT_EQ(tapped({25, 30}), "") << "the second of two quick taps";
  EXPECT_EQ(tapped({150, 30}), kTapped) << "elsewhere it is meant";
  for (int step = 0; step < 20; ++step) Step();
  EXPECT_EQ(tapped({150, 30}), kTapped) << "so it is later";
  for (int step = 0; step < 40; ++step) Step();
  Pointer::Instance().Welcome(dialog);
  EXPECT_EQ(tapped({150, 30}), kTapped) << "nobody was in a hurry";
  Pointer::Instance().Welcome(dialog);
  for (int taps = 0; taps < 4; ++taps) {
    EXPECT_EQ(tapped({150, 30}), "") << "they keep tapping, three times a second";
    for (int step = 0; step < 17; ++step) Step();
  }
  for (int taps = 0; taps < 10; ++taps) Tap({150, 30});
  EXPECT_EQ(tapped({150, 30}), kTapped) << "they have seen it by now";
}

TEST_F(PointerTest, RapidTapsDoNotReachBeneathClosedDialogs) {
  SceneObject& dialog = AddBox(page_, "Dialog", {0, 0, 300, 300});
  dialog.Add<Clicked>();
  const auto tapAndClose = [&] {
    dialog.SetActive(true);
    Tap({20, 20});
    Pointer::Instance().OnDisappeared(dialog);
    dialog.SetActive(false);
    heard.clear();
  };
  tapAndClose();
  for (int taps = 0; taps < 10; ++taps) {
    for (int step = 0; step < 5; ++step) Step();
    Tap({20, 20});
  }
  EXPECT_EQ(heard, "") << "for as long as they go on";
  for (int step = 0; step < 20; ++step) Step();
  Tap({20, 20});
  EXPECT_NE(heard, "") << "they have seen that it is gone";
  tapAndClose();
  Tap({210, 20});
  EXPECT_NE(heard, "") << "elsewhere it is meant";

  dialog.SetActive(true);
  for (int step = 0; step < 40; ++step) Step();
  Tap({20, 20});
  for (int step = 0; step < 10; ++step) Step();
  Pointer::Instance().OnDisappeared(dialog);
  dialog.SetActive(false);
  for (int step = 0; step < 10; ++step) Step();
  heard.clear();
  Tap({20, 20});
  EXPECT_EQ(heard, "") << "a slower second tap came before they could see it";
}

TEST_F(PointerTest, AFingerThatHardlyMovedClicksWhatItPressed) {
  SceneObject& cover = AddBox(page_, "Dialog", {0, 0, 375, 812});
  AddBox(page_, "Neighbour", {0, 350, 100, 50}).Add<Clicked>();
  struct Case {
    const char* what;
    std::function<void(SceneObject& button)> change;
    Vec2 released;
    bool clicks;
  };
  const Case cases[] = {
      {"it shrinks under the finger", [](SceneObject& one) { one.Place().SetScale(0.9f); }, {2, 302}, true},
      {"it slides away",
       [](SceneObject& one) {
         one.Place().SetAnchored({250, 600});
       },
       {4, 302},
       true},
      {"the finger slips off its edge, onto a neighbour", [](SceneObject&) {}, {2, 295}, true},
      {"its page fills itself anew",
       [](SceneObject& one) {
         one.SetActive(false);
         one.SetActive(true);
       },
       {2, 302},
       true},
      {"it is hidden for a step",
       [](SceneObject& one) {
         one.SetActive(false);
         Step();
         one.SetActive(true);
       },
       {2, 302},
       false},
      {"its form closes and opens again",
       [](SceneObject& one) {
         Pointer::Instance().OnDisappeared(*one.Parent());
         one.SetActive(false);
         one.SetActive(true);
       },
       {2, 302},
       false},
      {"a dialog covers it", [&cover](SceneObject&) { cover.SetActive(true); }, {2, 302}, false},
      {"the finger leaves it", [](SceneObject&) {}, {2, 360}, false},
  };
  for (const Case& one : cases) {
    SCOPED_TRACE(one.what);
    SceneObject& form = AddRoom(page_, "Form", {0, 0, 375, 812});
    SceneObject& button = AddBox(form, "Pressed", {0, 296, 100, 50});
    button.Add<Clicked>();
    cover.SetActive(false);
    cover.SetLastSibling();
    heard.clear();
    Press({2, 300});
    one.change(button);
    MoveTo(one.released);
    Release();
    EXPECT_EQ(heard, one.clicks ? "Pressed click, " : "");
    form.Destroy();
    for (int step = 0; step < 60; ++step) Step();
  }
}

TEST_F(PointerTest, QuickTapsAfterAnIgnoredOneAreIgnoredToo) {
  const auto tapAfter = [](int steps) {
    for (int step = 0; step < steps; ++step) Step();
    heard.clear();
    Tap({10, 10});
    return !heard.empty();
  };
  Group& group = button_.Add<Group>();
  group.SetInteractable(false);
  const double locked = Clock::Instance().RealTime();
  EXPECT_FALSE(tapAfter(30));
  EXPECT_TRUE(Pointer::Instance().KeepsTappingSince(locked)) << "the second tap is meant no more than the first";
  group.SetInteractable(true);
  EXPECT_TRUE(tapAfter(30));
  EXPECT_FALSE(Pointer::Instance().KeepsTappingSince(locked));
}

TEST_F(PointerTest, HiddenOrDestroyedObjectsGetNoEvents) {
  Press({210, 10});
  MoveTo({240, 10});
  item_.SetActive(false);
  MoveTo({245, 10});
  item_.SetActive(true);
  MoveTo({250, 10});
  Release();
  EXPECT_EQ(heard, "Item down, Item begin, Item drag, ");

  heard.clear();
  Press({10, 10});
  button_.Destroy();
  MoveTo({10, 40});
  Release();
  EXPECT_EQ(heard, "Button down, List begin, List drag, List end, ");
}

TEST_F(PointerTest, APauseEndsTheGestureWithoutAClick) {
  Press({210, 10});
  MoveTo({240, 10});
  Pointer::Instance().Cancel();
  EXPECT_EQ(heard, "Item down, Item begin, Item drag, Item up, Item end, ");
  Release();
  EXPECT_EQ(heard, "Item down, Item begin, Item drag, Item up, Item end, ");
  heard.clear();
  Tap({210, 10});
  EXPECT_EQ(heard, "Item down, Item up, Item click, ");
}

TEST_F(PointerTest, HandlersMayThrowOrDestroyTheirObject) {
  class Throws : public Component, public ClickHandler {
    void OnPointerClick(const Pointer&) override { throw std::runtime_error("on purpose"); }
  };
  class Destroys : public Component, public ClickHandler {
    void OnPointerClick(const Pointer&) override { Object().Destroy(); }
  };
  SceneObject& object = AddBox(page_, "Many", {0, 400, 50, 50});
  object.Add<Throws>();
  object.Add<Clicked>();
  object.Add<Clicked>().SetEnabled(false);
  object.Add<Clicked>();
  object.Add<Destroys>();
  object.Add<Clicked>();
  Tap({10, 410});
  EXPECT_EQ(heard, "Many click, Many click, ");
}

TEST_F(PointerTest, GroupsPassOrBlockPointerHits) {
  Group& group = button_.Add<Group>();
  group.SetAlpha(0);
  EXPECT_EQ(TopAt({10, 10}), "Button");
  group.SetCatchesPointer(false);
  EXPECT_EQ(TopAt({10, 10}), "List");
  group.SetCatchesPointer(true);
  group.SetInteractable(false);
  Press({10, 10});
  MoveTo({10, 40});
  Release();
  EXPECT_EQ(heard, "List begin, List drag, List end, ");
}

TEST_F(PointerTest, FindsTheTopmostPointerTarget) {
  struct Case {
    const char* what;
    std::function<void(SceneObject& item)> change;
    Vec2 at;
    const char* top;
  };
  const auto nothing = [](SceneObject&) {};
  const Case cases[] = {
      {"lower left corner", nothing, {200, 0}, "Item"},
      {"right edge", nothing, {300, 0}, ""},
      {"reach", [](SceneObject& item) { item.Get<Block>()->SetReach({.right = 5}); }, {304, 0}, "Item"},
      {"transparent", [](SceneObject& item) { item.Get<Block>()->SetAlpha(0); }, {210, 10}, "Item"},
      {"not catching", [](SceneObject& item) { item.Get<Block>()->SetCatchesPointer(false); }, {210, 10}, ""},
      {"hole",
       [](SceneObject& item) {
         item.Get<Block>()->SetHole({{{-50, -50, 20, 20}}});
       },
       {210, 10},
       ""},
      {"beside the hole",
       [](SceneObject& item) {
         item.Get<Block>()->SetHole({{{-50, -50, 20, 20}}});
       },
       {225, 10},
       "Item"},
      {"flattened", [](SceneObject& item) { item.Place().SetTurnY(90); }, {250, 50}, ""},
      {"mirrored",
       [](SceneObject& item) {
         item.Place().SetScale({-1, 1});
       },
       {299, 10},
       "Item"},
      {"turned", [](SceneObject& item) { item.Place().SetTurn(45); }, {205, 5}, ""},
      {"outside a mask",
       [](SceneObject& item) {
         AddRoom(item, "Mask", {0, 0, 20, 20}).Add<Mask>();
       },
       {225, 10},
       "Item"},
  };
  for (const Case& one : cases) {
    SCOPED_TRACE(one.what);
    SceneObject& copy = item_.CopyTo(page_);
    item_.SetActive(false);
    one.change(copy);
    EXPECT_EQ(TopAt(one.at), one.top);
    copy.Destroy();
    item_.SetActive(true);
  }
}

TEST_F(PointerTest, MasksLimitHitsExceptForNestedCanvases) {
  SceneObject& window = AddRoom(page_, "Window", {0, 400, 50, 50});
  window.Add<Mask>();
  SceneObject& wide = AddBox(window, "Wide", {0, 0, 200, 50});
  EXPECT_EQ(TopAt({40, 410}), "Wide");
  EXPECT_EQ(TopAt({60, 410}), "");
  wide.Add<Canvas>(1);
  EXPECT_EQ(TopAt({60, 410}), "Wide");
}

TEST_F(PointerTest, CanvasOrderDecidesWhatIsOnTop) {
  SceneObject& dialog = AddBox(page_, "Dialog", {0, 0, 375, 812});
  Canvas& above = dialog.Add<Canvas>(100);
  EXPECT_EQ(TopAt({10, 10}), "Dialog");
  Canvas& lifted = list_.Add<Canvas>(150);
  EXPECT_EQ(TopAt({10, 10}), "Button");
  EXPECT_EQ(TopAt({210, 10}), "Dialog");
  above.SetOrder(200);
  EXPECT_EQ(TopAt({10, 10}), "Dialog");
  above.SetOrder(100);
  lifted.SetOwnOrder(false);
  EXPECT_EQ(TopAt({10, 10}), "Dialog");
  lifted.SetOwnOrder(true);
  lifted.Remove();
  EXPECT_EQ(TopAt({10, 10}), "Dialog");
  dialog.SetActive(false);
  EXPECT_EQ(TopAt({10, 10}), "Button");
}

TEST_F(PointerTest, ConvertsCoordinatesBetweenCanvases) {
  SceneObject& scene = World::Instance().AddScene("Merge").AddChild("Canvas");
  Canvas& canvas = scene.Add<Canvas>();
  canvas.FitScreen({1080, 2339});
  EXPECT_NEAR(scene.Place().Height(), 2338.56f, 0.01f);
  EXPECT_NEAR(canvas.ScaleFactor(), 1125.0f / 1080, 0.0001f);
  const Vec2 corner = screen::FromLocal(scene, {540, 0});
  EXPECT_NEAR(corner.x, 1125, 0.01f);
  EXPECT_NEAR(corner.y, 1218, 0.01f);
  const Vec2 local = screen::ToLocal(page_, {1125, 2436});
  EXPECT_NEAR(local.x, 187.5f, 0.01f);
  EXPECT_NEAR(local.y, 406, 0.01f);
  EXPECT_EQ(screen::FromWorld({5, 0}), (Vec2{1125, 1218}));
  EXPECT_EQ(screen::View({375, 812}) * screen::ToWorld({0, 2436}), (Vec2{0, 0}));
}

}  // namespace
}  // namespace engine
