/*
 * Sorts watched taps by what became of them and counts the outcomes. Watch performs the tap while
 * listening for a click; if none is heard, it tries the explanations in turn, and a tap that none
 * fits becomes a fault. One explanation needs the button noted by the callback from Follow, so
 * Follow has to come before Watch.
 */
#include "bench/monkey/TapReport.h"

#include "engine/app/App.h"
#include "engine/base/text/Format.h"
#include "engine/input/Input.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Group.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ScrollView.h"

namespace game {
namespace {

using engine::SceneObject;

// Hears clicks on things that are no buttons. A copy of the object gets none.
class Ear : public engine::Component, public engine::ClickHandler {
 public:
  explicit Ear(engine::Delegate<void()> hear) : hear_(std::move(hear)) {}
  Ear(const Ear&) = delete;
  void OnPointerClick(const engine::Pointer&) override { hear_(); }

 private:
  engine::Delegate<void()> hear_;
};

// Returns whether `tap` clicks the object, even if that closes the page.
bool IsClicked(SceneObject& object, const std::function<void()>& tap) {
  bool heard = false;
  // The delegate refers to a local variable, so it must be removed from the object before the
  // function returns.
  const engine::Delegate<void()> hear([&heard] { heard = true; });
  const engine::Ref<engine::Button> button = object.Get<engine::Button>();
  const engine::Ref<Ear> ear = button ? nullptr : &object.Add<Ear>(hear);
  if (button) button->AddClick(hear);
  tap();
  if (button) button->RemoveClick(hear);
  if (ear) ear->Remove();
  return heard;
}

const SceneObject* ButtonAt(engine::Vec2 pixel) {
  const SceneObject* top = engine::Pointer::TopAt(pixel);
  // The click handler is an interface apart from Component, hence the cast across to reach its
  // object. An Ear is such a handler too.
  const auto* button = top ? dynamic_cast<const engine::Component*>(top->GetAbove<engine::ClickHandler>()) : nullptr;
  return button ? &button->Object() : nullptr;
}

}  // namespace

void TapReport::Follow(engine::App& app) {
  app.AddToStage(engine::Stage::Input, "the end of a tap", [this] {
    // Looks at the place where the finger went down, but at the time when it is lifted, to see
    // what has moved there meanwhile.
    if (engine::Input::Instance().Up()) atEnd_ = ButtonAt(engine::Pointer::Instance().PressedAt());
  });
}

void TapReport::Watch(SceneObject& button, const std::function<void()>& tap) {
  // Copied before the tap, which may destroy the button.
  const std::string path = button.Path();
  const engine::Ref<SceneObject> tapped = button;
  const char* outcome = nullptr;
  if (IsClicked(button, tap)) {
    outcome = "clicked";
  } else if (!tapped || !tapped->ActiveInTree() || !engine::Group::AllowsUse(*tapped)) {
    // The null test must come first, as the other two use the object.
    outcome = "came while the page closed";
  } else if (atEnd_ != &button) {
    // Only addresses are compared; `atEnd_` is never dereferenced and may outlive its object.
    outcome = "came while something slid over or away";
  } else if (tapped->GetAbove<engine::ScrollView>()) {
    outcome = "stopped a list";
  } else {
    outcome = "did nothing for no good reason";
    faults_.push_back("a tap did nothing on " + path);
  }
  ++outcomes_[outcome];
}

std::string TapReport::Summary() const {
  std::string text;
  // The first entry gets the heading and later ones a semicolon, as in "taps on buttons: 3
  // clicked; 1 stopped a list".
  for (const auto& [outcome, count] : outcomes_)
    text += engine::Format("{0} {1} {2}", text.empty() ? "taps on buttons:" : ";", count, outcome);
  return text;
}

}  // namespace game
