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

/// Screens by their ids, which are those of the table "UIForm"; or by their classes, where those are at hand:
///
///     UIExtension::OpenUIForm<GooseDialog>(data, true);
namespace UIExtension {

/// Opens a form before the next touch, never inside the call. `isEnQueue`: one that wants the screen for itself waits
/// until no other such form is there, at the end of the line or, with `jumpTheQueue`, at its front; it then has no
/// serial id yet. Nothing happens for an unknown id, and for a form that is there already and exists only once.
std::optional<int> OpenUIForm(int formId, engine::Value userData = {}, bool isEnQueue = false,
                              bool jumpTheQueue = false);
/// As testers and visitors of the gallery see it: with its sample data.
void OpenWithSample(int formId);
/// In the form's own way: dialogs shrink away first. Nothing when it is not open.
void CloseUIForm(int formId);
void CloseUIForm(UGuiForm& form);
/// None while it is not open.
UGuiForm* GetUIForm(int formId);
template <class T>
T* GetUIForm(int formId) {
  return dynamic_cast<T*>(GetUIForm(formId));
}
inline bool HasUIForm(int formId) {
  return GetUIForm(formId) != nullptr;
}

/// Of the screen with that name; 0 without one.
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
/// Takes the place of the button's last action. `playPressEffect`: it gives way under the finger and clicks.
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

/// Shows `count` rows under `parent` and hands each to `show`: all its children are rows, kept while there are fewer,
/// and copies of the template where there are not enough. A template that lies there itself is row 0.
void ResumeChildren(int count, const engine::SceneObject& original, engine::SceneObject& parent,
                    const std::function<void(int, engine::SceneObject&)>& show);

}  // namespace UIExtension
}  // namespace game
