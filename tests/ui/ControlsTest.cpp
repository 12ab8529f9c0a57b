#include <stdexcept>

#include "Page.h"
#include "engine/draw/pixels/Bitmap.h"
#include "engine/ui/arrange/LineLayout.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/InputField.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/graphics/Image.h"

namespace engine {
namespace {

class ControlsTest : public Page {
 protected:
  template <class... A>
  static auto Hear(std::string what) {
    return [what = std::move(what)](A... arguments) {
      heard += what;
      ((heard += " " + Written(arguments)), ...);
      heard += ", ";
    };
  }
  static std::string Written(bool on) { return on ? "on" : "off"; }
  static std::string Written(std::string_view text) { return std::string(text); }
};

TEST_F(ControlsTest, ReplacingAClickHandlerKeepsOtherListeners) {
  SceneObject& object = AddBox(page_, "Button", {0, 0, 50, 50});
  Button& button = object.Add<Button>();
  const Delegate<void()> guide = Hear<>("guide");
  button.AddClick(guide);
  button.SetClick(Hear<>("first"));
  button.SetClick(Hear<>("second"));
  Tap({10, 10});
  EXPECT_EQ(heard, "second, guide, ");

  heard.clear();
  button.RemoveClick(guide);
  Tap({10, 10});
  button.SetInteractable(false);
  Tap({10, 10});
  EXPECT_EQ(heard, "second, ");

  object.CopyTo(page_).Get<Button>()->SetInteractable(true);
  Tap({10, 10});
  EXPECT_EQ(heard, "second, ") << "a copy has listeners of its own";
}

TEST_F(ControlsTest, FailingClickHandlerDoesNotBlockOthers) {
  Button& button = AddBox(page_, "Button", {0, 0, 50, 50}).Add<Button>();
  button.SetClick([] { throw std::runtime_error("on purpose"); });
  button.AddClick(Hear<>("guide"));
  Tap({10, 10});
  EXPECT_EQ(heard, "guide, ");
}

TEST_F(ControlsTest, AButtonShrinksWhilePressedAndComesBack) {
  SceneObject& object = AddBox(page_, "Button", {0, 0, 50, 50});
  object.Add<Button>();
  object.Place().SetScale(2);
  const auto wait = [] {
    for (int i = 0; i < 20; ++i) Step();
    return World::Instance().FindByName("Button")->Place().Scale().x;
  };
  Press({10, 10});
  EXPECT_NEAR(wait(), 1.88f, 0.001f);
  Release();
  EXPECT_EQ(wait(), 2);
  Press({10, 10});
  Step();
  object.SetActive(false);
  object.SetActive(true);
  EXPECT_EQ(wait(), 2) << "hidden while pressed";
  Press({10, 10});
  object.Get<Button>()->SetEnabled(false);
  EXPECT_EQ(wait(), 2) << "switched off while pressed";
  object.Get<Button>()->SetEnabled(true);
  Release();
  Press({10, 10});
  wait();
  object.Place().SetScale(3);
  Release();
  EXPECT_EQ(wait(), 3) << "whoever else sets the scale has the last word";
  Press({10, 10});
  wait();
  Pointer::Instance().Forget(object);
  Release();
  EXPECT_EQ(wait(), 3) << "it stands for something else by now";
  Press({10, 10});
  wait();
  EXPECT_EQ(object.CopyTo(page_).Place().Scale().x, 3) << "a copy of a pressed button is not pressed";
}

TEST_F(ControlsTest, ButtonWithPressedPictureLowersItsContent) {
  for (const char* name : {"flat", "flat-down"}) Pictures::Instance().Put(name, Bitmap(2, 2), {50, 50});
  SceneObject& object = AddRoom(page_, "Button", {0, 0, 50, 50});
  Image& image = object.Add<Image>("flat");
  object.Add<Button>();
  object.Add<Row>();
  SceneObject& text = AddBox(object, "Text", {0, 0, 10, 10});
  Step();
  const float up = text.Place().Local().y;
  Press({10, 10});
  Step();
  EXPECT_EQ(image.Sprite()->Name(), "flat-down");
  EXPECT_EQ(text.Place().Local().y, up - 2);
  EXPECT_EQ(object.Place().Scale(), (Vec2{1, 1}));
  const SceneObject& copy = object.CopyTo(page_);
  EXPECT_EQ(copy.Get<Image>()->Sprite()->Name(), "flat") << "a copy is not pressed";
  EXPECT_EQ(copy.Find("Text")->Place().Local().y, up);
  Release();
  EXPECT_EQ(image.Sprite()->Name(), "flat");
  EXPECT_EQ(text.Place().Local().y, up);
}

TEST_F(ControlsTest, TheToggleThatGoesOffReportsFirst) {
  ToggleGroup& group = page_.Add<ToggleGroup>();
  Toggle* toggles[2];
  for (int i = 0; i < 2; ++i) {
    const std::string name = i == 0 ? "left" : "right";
    SceneObject& object = AddBox(page_, name, {50.0f * static_cast<float>(i), 0, 50, 50});
    toggles[i] = &object.Add<Toggle>();
    toggles[i]->SetGroup(&group);
    toggles[i]->SetMarks(&object.AddChild("On"), &object.AddChild("Off"));
    toggles[i]->SetChange(Hear<bool>(name));
  }
  toggles[1]->Show(true);
  EXPECT_EQ(heard, "");
  Tap({10, 10});
  EXPECT_EQ(heard, "right off, left on, ");
  EXPECT_TRUE(page_.Find("left/On")->Active());
  EXPECT_TRUE(page_.Find("right/Off")->Active());
  EXPECT_FALSE(page_.Find("right/On")->Active());

  heard.clear();
  Tap({10, 10});
  toggles[0]->Set(true);
  EXPECT_EQ(heard, "") << "one is always on";
}

TEST_F(ControlsTest, CopiedTogglesJoinTheirGroup) {
  ToggleGroup& group = page_.Add<ToggleGroup>();
  SceneObject& object = AddBox(page_, "tab", {0, 0, 50, 50});
  auto& original = object.Add<Toggle>();
  original.SetGroup(&group);
  original.Show(true);
  auto& first = *object.CopyTo(page_).Get<Toggle>();
  auto& second = *object.CopyTo(page_).Get<Toggle>();
  first.Show(true);
  second.Show(false);
  second.Set(true);
  EXPECT_FALSE(first.On());
  EXPECT_FALSE(original.On());
  EXPECT_EQ(group.Chosen(), &second);
}

TEST_F(ControlsTest, ASliderFollowsThePointer) {
  SceneObject& object = AddBox(page_, "Slider", {100, 0, 200, 20});
  Slider& slider = object.Add<Slider>();
  SceneObject& handle = object.AddChild("Handle");
  slider.SetParts(nullptr, &handle);
  Press({150, 10});
  EXPECT_FLOAT_EQ(slider.Value(), 0.25f);
  MoveTo({200, 300});
  EXPECT_FLOAT_EQ(slider.Value(), 0.5f);
  EXPECT_NEAR(handle.Place().Local().x, 0, 0.01f);
  MoveTo({350, 10});
  EXPECT_EQ(slider.Value(), 1);
}

TEST_F(ControlsTest, InputFieldAcceptsTextOnlyWhileFocused) {
  SceneObject& object = AddBox(page_, "Input", {0, 0, 100, 20});
  InputField& field = object.Add<InputField>();
  field.SetLimit(4);
  field.SetEndEdit(Hear<std::string_view>("end"));
  Input& input = Input::Instance();
  input.Typed("no");
  Tap({10, 10});
  input.Typed("Z");
  input.Typed("oë");
  input.KeyPressed("Backspace");
  input.Typed("éxyz");
  Step();
  EXPECT_EQ(field.Text(), "Zoéx");
  EXPECT_EQ(heard, "");
  Tap({10, 10});
  EXPECT_TRUE(field.Editing());
  Tap({300, 300});
  EXPECT_EQ(heard, "end Zoéx, ");
  input.Typed("no");
  Step();
  EXPECT_EQ(field.Text(), "Zoéx");

  Tap({10, 10});
  for (const bool back : {false, true}) {
    input.KeyPressed("Escape");
    Step();
    EXPECT_FALSE(field.Editing());
    EXPECT_EQ(input.Back(), back) << "the first one only ends the typing";
  }
}

class ScrollTest : public ControlsTest {
 protected:
  ScrollTest() {
    content_.Place().SetAnchors({0, 1}, {1, 1});
    content_.Place().SetPivot({0.5f, 1});
    content_.Place().SetSize({100, 300});
    content_.Place().SetAnchored({});
    scroll_.SetContent(&content_);
    scroll_.SetDirections(false, true);
    scroll_.Moved().Add([this](Vec2) { ++reports_; });
    Step();
  }
  float Wait(int steps = 200) {
    for (int i = 0; i < steps; ++i) Step();
    return scroll_.Position().y;
  }

  static void Fling(float from, float each) {
    Press({50, from});
    for (float i = 1; i <= 5; ++i) MoveTo({50, from + i * each});
    Release();
  }

  SceneObject& object_ = AddRoom(page_, "Scroll", {0, 0, 100, 100});
  ScrollView& scroll_ = object_.Add<ScrollView>();
  SceneObject& content_ = object_.AddChild("Content");
  int reports_ = 0;
};

TEST_F(ScrollTest, ReportsMovementOncePerStep) {
  EXPECT_EQ(reports_, 0);
  content_.Place().SetAnchored({0, 10});
  scroll_.SetPosition({0, 20});
  Step();
  EXPECT_EQ(reports_, 1);
  Step();
  EXPECT_EQ(reports_, 1);
  Input::Instance().PointerMoved({30, 30});
  Input::Instance().Wheel(-1);
  Step();
  EXPECT_EQ(reports_, 2);
  EXPECT_EQ(scroll_.Position().y, 80);
  scroll_.SetKind(ScrollView::Movement::Free);
  Input::Instance().Wheel(5);
  Step();
  EXPECT_NEAR(scroll_.Position().y, 0, 0.001f) << "the wheel doesn't roll the content away";
}

TEST_F(ScrollTest, ScrollsToItsEnds) {
  EXPECT_NEAR(scroll_.Normalised().y, 1, 0.001f);
  scroll_.SetNormalised({0, 0});
  EXPECT_FLOAT_EQ(scroll_.Position().y, 200);
  scroll_.ScrollToTop();
  EXPECT_NEAR(scroll_.Position().y, 0, 0.001f);
  content_.Place().SetHeight(50);
  scroll_.SetNormalised({0, 0});
  EXPECT_NEAR(Wait(), 0, 0.001f) << "a short content stays at its pivot";
}

TEST_F(ScrollTest, StaysWhileThePageGrowsFromNothing) {
  scroll_.SetPosition({0, 50});
  object_.Place().SetScale(0);
  Step();
  object_.Place().SetScale(1);
  EXPECT_EQ(Wait(), 50);
}

TEST_F(ScrollTest, DragsRespectTheMovementType) {
  struct Case {
    ScrollView::Movement kind;
    float pulled, during, after;
  };
  const Case cases[] = {
      {ScrollView::Movement::Clamped, 40, 40, 40}, {ScrollView::Movement::Clamped, -40, 0, 0},
      {ScrollView::Movement::Elastic, 40, 40, 40}, {ScrollView::Movement::Elastic, -40, -18.03f, 0},
      {ScrollView::Movement::Free, -40, -40, -40},
  };
  scroll_.SetInertia(false);
  for (const Case& one : cases) {
    scroll_.SetPosition({});
    scroll_.SetKind(one.kind);
    Press({50, 50});
    MoveTo({50, 60});
    MoveTo({70, 60 + one.pulled});
    EXPECT_NEAR(scroll_.Position().y, one.during, 0.01f);
    Release();
    EXPECT_NEAR(Wait(), one.after, 0.01f);
    EXPECT_EQ(scroll_.Position().x, 0);
  }
}

TEST_F(ScrollTest, APressStopsTheListAndClicksOnlyIfItWasSlow) {
  int clicks = 0;
  content_.Place().SetHeight(3000);
  SceneObject& row = AddBox(content_, "Row", {0, 0, 100, 3000});
  row.Add<Button>().SetClick([&clicks] { ++clicks; });
  for (const auto& [waits, clicked] : {std::pair{5, false}, {70, true}}) {
    scroll_.SetPosition({0, 0});
    Wait();
    clicks = 0;
    Fling(10, 12);
    const float before = Wait(waits);
    ASSERT_GT(Wait(1), before) << "it still moves";
    Press({50, 50});
    const float stopped = scroll_.Position().y;
    EXPECT_EQ(Wait(5), stopped);
    Release();
    EXPECT_EQ(Wait(), stopped);
    EXPECT_EQ(clicks, clicked ? 1 : 0);
  }
}

TEST_F(ScrollTest, CoastsAfterAFlingAndStopsWithinBounds) {
  Fling(10, 8);
  const float released = scroll_.Position().y;
  EXPECT_GT(Wait(), released + 10);
  Fling(90, -16);
  Fling(90, -16);
  EXPECT_NEAR(Wait(), 0, 0.001f);
  const int reports = reports_;
  Wait(5);
  EXPECT_EQ(reports_, reports);
}

}  // namespace
}  // namespace engine
