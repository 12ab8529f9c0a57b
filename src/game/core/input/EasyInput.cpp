/*
 * Turns the current touch into down, click and up calls for the registered listeners. OnFrame
 * reads the touch, Counts decides whether it hit the UI, and Notify passes the event on. The flag
 * pressed_ links the start of a touch with its end, so a click needs both to count.
 */
#include "game/core/input/EasyInput.h"

#include <utility>

#include "engine/base/values/Contains.h"
#include "engine/input/Input.h"
#include "engine/ui/Pointer.h"
#include "framework/forms/UIComponent.h"
#include "game/core/GameEntry.h"

namespace game {
namespace {

template <class List, class T>
void AddOnce(List& list, T& one) {
  if (!engine::Contains(list, &one)) list.push_back(&one);
}

}  // namespace

void EasyInput::Register(InputListener& listener) {
  AddOnce(listeners_, listener);
}

void EasyInput::AddIgnoreUI(engine::SceneObject& object) {
  // Objects that are gone leave null references behind, which are cleared out whenever the list
  // changes.
  std::erase_if(ignored_, [](const auto& one) { return !one; });
  AddOnce(ignored_, object);
}

void EasyInput::RemoveIgnoreUI(const engine::SceneObject& object) {
  std::erase_if(ignored_, [&](const auto& one) { return one.Get() == &object; });
}

void EasyInput::OnFrame(float) {
  const auto& touch = engine::Input::Instance().Touch();
  if (!touch) return;
  if (touch->phase == engine::Touch::Phase::Began && Counts()) {
    pressed_ = true;
    Notify(&InputListener::OnMouseDown);
  } else if (touch->phase == engine::Touch::Phase::Ended) {
    // The flag is reset even if the release doesn't count, so it can't turn a later touch into a
    // click. Listeners hear of the click before the release.
    if (std::exchange(pressed_, false) && Counts()) Notify(&InputListener::OnMouseClick);
    Notify(&InputListener::OnMouseUp);
  }
}

bool EasyInput::Counts() const {
  engine::SceneObject* over = engine::Pointer::Instance().Over();
  if (!over) return true;
  const bool ignored = engine::Contains(ignored_, over);
  // An ignored object lets the touch through only while the group holds at most one page.
  return ignored && GameEntry::UI().GetUIGroup("Default-0")->Count() <= 1;
}

void EasyInput::Notify(void (InputListener::*what)()) {
  // Walks over a copy, since a listener may register or unregister others during the call. One
  // that is added meanwhile is first called at the next event.
  for (InputListener* listener : std::vector<InputListener*>(listeners_)) {
    const bool isRegistered = engine::Contains(listeners_, listener);
    if (isRegistered) (listener->*what)();  // an earlier one may have unregistered it
  }
}

}  // namespace game
