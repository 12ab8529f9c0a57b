/*
 * Feeds pointer and key events into the engine's input and checks what two readers make of them:
 * InputManager, which signals gestures, and EasyInput, which tells registered listeners about
 * touches beside the UI. Both write into heard_, which Heard() takes and empties. The pointer
 * helpers post an event and then step until none is waiting.
 */
#include "GameTest.h"
#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Screen.h"
#include "engine/ui/graphics/Block.h"
#include "framework/forms/UIComponent.h"
#include "game/core/input/EasyInput.h"
#include "game/core/input/InputManager.h"
#include "game/ui/widgets/UIIgnoreRaycase.h"

namespace game {
namespace {

using engine::Input;
using engine::Vec2;
using testing::ElementsAre;

// The fixture is itself the listener for EasyInput. Just the test that needs it registers it, and
// that test must also unregister it.
class InputTest : public GameTest, public InputListener {
 protected:
  InputTest() {
    InputManager& gestures = InputManager::Instance();
    const auto note = [this](engine::Signal<>& signal, const char* what) {
      signal.Add([=, this] { heard_.push_back(what); });
    };
    note(gestures.EscapeClick, "back");
    note(gestures.MouseDown, "down");
    note(gestures.DoubleClick, "double");
    note(gestures.MouseUp, "up");
    note(gestures.MouseDragStart, "drag");
    gestures.MouseSlide.Add([this](Vec2 movement) { heard_.push_back(movement.x > 0.99f ? "slide right" : "slide"); });
    gestures.MouseDrag.Add([this](Vec2 movement) { dragged_ = dragged_ + movement; });
    Step();
  }
  void OnMouseDown() override { heard_.push_back("down beside"); }
  void OnMouseUp() override { heard_.push_back("up beside"); }
  void OnMouseClick() override { heard_.push_back("click beside"); }

  void Press(Vec2 at) {
    Input::Instance().PointerMoved(at);
    Input::Instance().ButtonChanged(true);
    Finish();
  }
  void Release() {
    Input::Instance().ButtonChanged(false);
    Finish();
  }
  void Move(Vec2 to) {
    Input::Instance().PointerMoved(to);
    Finish();
  }
  void Tap(Vec2 at) {
    Press(at);
    Release();
  }
  std::vector<std::string> Heard() { return std::exchange(heard_, {}); }

  std::vector<std::string> heard_;
  Vec2 dragged_;

 private:
  void Finish() {
    // At least one frame runs after each event, and more follow while events are still waiting, so
    // a helper returns only when its event has been handled.
    do Step();
    while (Input::Instance().Waiting());
  }
};

TEST_F(InputTest, RecognisesDoubleTapsDragsAndSwipes) {
  Tap({500, 500});
  // This press is 10 pixels from the first and counts as the second of a double tap. The later
  // pair is 25 pixels apart and doesn't.
  Tap({510, 500});
  Tap({510, 500});
  EXPECT_THAT(Heard(), ElementsAre("down", "up", "double", "up", "down", "up"))
      << "a third press counts as a first one";
  Wait(1);
  Tap({500, 500});
  Tap({525, 500});
  EXPECT_THAT(Heard(), ElementsAre("down", "up", "down", "up")) << "the presses are too far apart";

  Wait(1);
  Press({500, 500});
  // The move by 60 pixels starts the drag but isn't part of the reported movement. The next two,
  // (5, 0) and (5, 1), add up to (10, 1).
  Move({560, 500});
  Move({565, 500});
  Move({570, 501});
  Release();
  EXPECT_THAT(Heard(), ElementsAre("down", "drag", "slide right", "up"));
  EXPECT_EQ(dragged_, (Vec2{10, 1}));

  Press({500, 900});
  Wait(1);
  Move({700, 900});
  Release();
  EXPECT_THAT(Heard(), ElementsAre("down", "up")) << "too late for a drag";

  Input::Instance().KeyPressed("Escape");
  Step();
  EXPECT_THAT(Heard(), ElementsAre("back"));
  InputManager::Instance().SetEnabled(false);
  Input::Instance().KeyPressed("Escape");
  Step();
  EXPECT_THAT(Heard(), ElementsAre());
}

TEST_F(InputTest, ReportsTouchesThatHitNoElement) {
  InputManager::Instance().SetEnabled(false);
  EasyInput& beside = EasyInput::Instance();
  // Registering twice has the effect of registering once: each touch is reported a single time,
  // and one UnRegister at the end suffices.
  for (int i = 0; i < 2; ++i) beside.Register(*this);
  const Vec2 middle = engine::screen::kPixels / 2;
  Tap(middle);
  EXPECT_THAT(Heard(), ElementsAre("down beside", "click beside", "up beside"));

  engine::SceneObject& item = GameEntry::UI().MainCanvas().Object().AddChild("Thing");
  item.Place().SetSize({100, 100});
  // The block covers the middle of the screen, so the press and the click belong to the UI. The
  // release is reported all the same.
  item.Add<engine::Block>();
  Tap(middle);
  EXPECT_THAT(Heard(), ElementsAre("up beside"));
  // With this component the block no longer counts as an element that is hit.
  item.Add<UIIgnoreRaycase>();
  Step();
  Tap(middle);
  EXPECT_THAT(Heard(), ElementsAre("down beside", "click beside", "up beside"));
  for (const char* page : {"A", "B"}) GameEntry::UI().OpenUIForm(page, "Default-0", 0, false);
  Tap(middle);
  EXPECT_THAT(Heard(), ElementsAre("up beside")) << "two pages are open";
  beside.UnRegister(*this);
}

}  // namespace
}  // namespace game
