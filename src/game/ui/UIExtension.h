#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include "engine/base/text/TypeName.h"
#include "engine/base/values/Value.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Toggle.h"

namespace game {

class UGuiForm;

/// Opens and finds screens by their ids in the table "UIForm", or by their classes where those are available:
///
///     UIExtension::OpenUIForm<GooseDialog>(data, true);
namespace UIExtension {

/// Opens a form after this call returns, but before the next touch. With `isEnQueue`, an exclusive form (`Mutex` in the
/// table) waits until no other such form is open, at the end of the queue or, with `jumpTheQueue`, at its front.
/// Returns the serial id, or nullopt if the form has to wait, doesn't exist or is open already.
std::optional<int> OpenUIForm(int formId, engine::Value userData = {}, bool isEnQueue = false,
                              bool jumpTheQueue = false);
/// Opens a form with its sample data, for testers and the gallery.
void OpenWithSample(int formId);
/// Closes a form, with its closing animation. One that still waits for its turn doesn't open any more.
void CloseUIForm(int formId);
void CloseUIForm(UGuiForm& form);
/// Returns nullptr if the form is not open.
UGuiForm* GetUIForm(int formId);
template <class T>
T* GetUIForm(int formId) {
  return dynamic_cast<T*>(GetUIForm(formId));
}
inline bool HasUIForm(int formId) {
  return GetUIForm(formId) != nullptr;
}

/// Returns the id of the screen with that name; 0 if there is none.
int FormIdOf(std::string_view name);
template <class T>
int FormIdOf() {
  static const std::string name = engine::TypeName(typeid(T));
  return FormIdOf(name);
}
template <class T>
std::optional<int> OpenUIForm(engine::Value userData = {}, bool isEnQueue = false, bool jumpTheQueue = false) {
  return OpenUIForm(FormIdOf<T>(), std::move(userData), isEnQueue, jumpTheQueue);
}
template <class T>
void CloseUIForm() {
  CloseUIForm(FormIdOf<T>());
}
template <class T>
T* GetUIForm() {
  return GetUIForm<T>(FormIdOf<T>());
}
template <class T>
bool HasUIForm() {
  return HasUIForm(FormIdOf<T>());
}

void PlayClickSound();
/// Replaces the button's action. `playPressEffect` adds the pressed look and the click sound.
void AddClickListener(engine::Button& button, engine::Delegate<void()> action, bool playPressEffect = true);
template <class T>
void AddClickListener(engine::Button& button, engine::Delegate<void(T)> action, T parameter,
                      bool playPressEffect = true) {
  AddClickListener(
      button, [=] { action(parameter); }, playPressEffect);
}
void AddClickListener(engine::Toggle& toggle, engine::Delegate<void(bool)> action);
template <class T>
void AddClickListener(engine::Toggle& toggle, engine::Delegate<void(bool, T)> action, T parameter) {
  AddClickListener(toggle, [=](bool on) { action(on, parameter); });
}

/// Shows `count` rows under `parent` and calls `show` for each. The existing children are used first, and hidden if
/// there are too many; more are copied from `original`, which may itself be the first child.
void ResumeChildren(int count, const engine::SceneObject& original, engine::SceneObject& parent,
                    const std::function<void(int, engine::SceneObject&)>& show);

}  // namespace UIExtension
}  // namespace game
