/*
 * Checks which callbacks a form gets, and in which order, while forms are opened, covered, paused,
 * revealed and closed. The test forms note their callbacks in a shared diary, and Heard hands over
 * the notes made since they were last taken. Opening takes effect in a later step, whereas closing
 * an open form calls back at once. The fixture registers the classes and writes a layout for each
 * before a form is opened.
 */
#include <gmock/gmock.h>

#include "FrameworkFixture.h"
#include "engine/ui/Canvas.h"
#include "framework/flow/EventComponent.h"
#include "framework/forms/FormClasses.h"
#include "framework/forms/UIComponent.h"

using engine::Value;
using testing::ElementsAre;

namespace {

std::vector<std::string> diary;

// Records every callback it receives.
class NotingForm : public framework::UIForm {
 public:
  void OnInit(const Value&) override { Note("OnInit"); }
  void OnOpen(const Value& userData) override { Note("OnOpen" + userData.Get<std::string>().value_or("")); }
  void OnClose(bool isShutdown, const Value& userData) override {
    UIForm::OnClose(isShutdown, userData);
    Note(isShutdown ? "OnClose at the end" : "OnClose");
  }
  void OnRecycle() override { Note("OnRecycle"); }
  void OnCover() override { Note("OnCover"); }
  void OnReveal() override { Note("OnReveal"); }
  void OnPause() override { Note("OnPause"); }
  void OnResume() override { Note("OnResume"); }
  // Counted instead of noted, since a note for each step would disturb the expected lists of
  // callbacks.
  void OnUpdate(float, float) override { ++updates; }
  void OnDepthChanged(int, int depth) override { Note("OnDepthChanged " + std::to_string(depth)); }

  int updates = 0;

 private:
  void Note(const std::string& what) { diary.push_back(engine::TypeName(*this) + " " + what); }
};
class A : public NotingForm {};
class B : public NotingForm {};
class ClosesWhenRevealed : public framework::UIForm {
  // Closes itself in the middle of another form's closing, because that is what reveals it.
  void OnReveal() override { framework::Framework::Instance().Get<framework::UIComponent>().CloseUIForm(SerialId()); }
};

class FormTest : public FrameworkTest {
 protected:
  FormTest() {
    for (const char* name : {"A", "B", "ClosesWhenRevealed"}) {
      WriteContent("layouts/" + std::string(name) + ".json", R"({"parts": []})");
    }
    framework::FormClasses::Instance().Add<A>();
    framework::FormClasses::Instance().Add<B>();
    framework::FormClasses::Instance().Add<ClosesWhenRevealed>();
    diary.clear();
  }
  int Open(const std::string& asset, bool pausesCovered = false, const std::string& group = "Dialog-0") {
    return ui_.OpenUIForm("Assets/GameMain/UI/" + asset + ".form", group, 50, pausesCovered, Value(" now"));
  }
  std::vector<std::string> Heard() { return std::exchange(diary, {}); }

  // Set before the constructor's body but after the base class has joined the framework, which
  // Part needs.
  framework::UIComponent& ui_ = Part<framework::UIComponent>();
};

}  // namespace

TEST_F(FormTest, OneFormOpensOverAnotherAndCloses) {
  const int a = Open("A");
  EXPECT_TRUE(ui_.IsLoadingUIForm(a));
  EXPECT_THAT(Heard(), ElementsAre()) << "never inside the call";
  Step();
  EXPECT_FALSE(ui_.IsLoadingUIForm(a));
  EXPECT_THAT(Heard(), ElementsAre("A OnInit", "A OnOpen now", "A OnDepthChanged 0"));

  const int b = Open("B");
  Step();
  EXPECT_THAT(Heard(),
              ElementsAre("B OnInit", "B OnOpen now", "A OnCover", "A OnDepthChanged 0", "B OnDepthChanged 1"));
  EXPECT_EQ(ui_.GetUIGroup("Dialog-0")->CurrentForm(), ui_.GetUIForm(b));
  EXPECT_EQ(ui_.GetUIForm(b)->Object().Get<engine::Canvas>()->Order(), 20100);

  ui_.CloseUIForm(b);
  // No step is needed here. The closed form is recycled only after the form beneath has been
  // revealed.
  EXPECT_THAT(Heard(), ElementsAre("B OnClose", "A OnReveal", "A OnDepthChanged 0", "B OnRecycle"));
  EXPECT_EQ(ui_.GetUIForm(b), nullptr);

  Open("B");
  Step();
  // An instance made anew would start with OnInit.
  EXPECT_EQ(Heard().front(), "B OnOpen now") << "the same instance is used again";
  ui_.OnQuitting();
  EXPECT_THAT(Heard(), ElementsAre("B OnClose at the end", "A OnClose at the end"));
}

TEST_F(FormTest, SilentlyCancelsAFormThatIsStillLoading) {
  ui_.CloseUIForm(Open("A"));
  // Two steps give the loading time to finish, which would show a form that opens in spite of its
  // closing.
  Step(2);
  EXPECT_THAT(Heard(), ElementsAre());
}

TEST_F(FormTest, PausedFormsStayVisibleWithoutUpdates) {
  // The third form lies in a group of its own, so it neither covers the others nor is paused with
  // them.
  const int a = Open("A"), b = Open("B", true), later = Open("B", false, "Toast-1");
  Step();
  auto& under = *static_cast<A*>(ui_.GetUIForm(a));
  EXPECT_THAT(diary, testing::IsSupersetOf({"A OnCover", "A OnPause"}));
  EXPECT_EQ(under.updates, 0);
  EXPECT_TRUE(under.Object().ActiveInTree());
  EXPECT_EQ(static_cast<B*>(ui_.GetUIForm(later))->updates, 1);

  Heard();
  ui_.CloseUIForm(b);
  EXPECT_THAT(Heard(), ElementsAre("B OnClose", "A OnReveal", "A OnResume", "A OnDepthChanged 0", "B OnRecycle"));
  Step();
  EXPECT_EQ(under.updates, 1);
}

TEST_F(FormTest, AFormThatClosesWhenRevealedUncoversTheNext) {
  const int a = Open("A");
  Open("ClosesWhenRevealed", true);
  const int top = Open("B");
  Step();
  Heard();
  ui_.CloseUIForm(top);
  // Closing B reveals the middle form, which closes itself and so reveals and resumes A. A hears
  // its depth twice but is revealed and resumed only once. The middle form is no NotingForm, so it
  // leaves no notes.
  EXPECT_THAT(Heard(), ElementsAre("B OnClose", "A OnReveal", "A OnResume", "A OnDepthChanged 0", "A OnDepthChanged 0",
                                   "B OnRecycle"));
  Step();
  EXPECT_EQ(static_cast<A*>(ui_.GetUIForm(a))->updates, 1);
}

TEST_F(FormTest, OpensEmptyWithoutALayout) {
  const int form = Open("Unknown");
  Step();
  EXPECT_NE(ui_.GetUIForm(form), nullptr);
  EXPECT_THAT(complaints_, ElementsAre(testing::HasSubstr("Unknown")));
}
