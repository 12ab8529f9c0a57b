/*
 * Connects components to the layout they sit on. While a component is constructed, its parts and
 * click methods register with the current Binder. Finish() then looks up the parts by name and
 * gives each unbound LayoutClick at or below the object its method. What can't be found is logged
 * once and kept in a set.
 */
#include "engine/ui/layout/Binding.h"

#include "engine/base/run/Log.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/text/Numbers.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/RequirePart.h"

namespace engine {

namespace {

PerRun<std::set<std::string>> missing;

// Whether the names match, as "closeBtn_" and "CloseBtn" do.
bool SameName(std::string_view field, std::string_view part) {
  if (field.ends_with('_')) field.remove_suffix(1);
  const auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c; };
  return !field.empty() && field.size() == part.size() && lower(field[0]) == lower(part[0]) &&
         field.substr(1) == part.substr(1);
}

// Searches depth first, a child before its own descendants and these before the next sibling. If a
// name occurs twice, the first in this order wins. The object itself is not considered.
SceneObject* FindPart(const SceneObject& object, std::string_view name) {
  for (int i = 0; i < object.ChildCount(); ++i) {
    SceneObject& child = object.Child(i);
    if (SameName(name, child.Name())) return &child;
    if (SceneObject* found = FindPart(child, name)) return found;
  }
  return nullptr;
}

}  // namespace

const std::set<std::string>& MissingParts() {
  return *missing;
}

void ReportMissing(const std::string& what) {
  if (missing->insert(what).second) Log::Warning(what);
}

// Sets the outer binder aside until the destructor restores it, so that nested bindings don't
// register their parts with it.
Binder::Binder(SceneObject& object, std::string owner)
    : object_(object), owner_(std::move(owner)), outer_(std::exchange(current_, nullptr)) {}

SceneObject* Binder::Find(const char* name) const {
  return FindPart(object_, name);
}

void Binder::ReportMissing(const char* name, const std::string& kind) const {
  if (!quiet_)
    engine::ReportMissing(owner_ + " on \"" + object_.Name() + "\": no part \"" + name + "\" that is a " + kind);
}

const Json* Binder::Values() const {
  const LayoutValues* values = object_.Get<LayoutValues>();
  return values ? &values->Values() : nullptr;
}

// Not silenced by Quiet, unlike a missing part.
void Binder::ReportValue(const std::string& problem) const {
  engine::ReportMissing(owner_ + " on \"" + object_.Name() + "\": value " + problem);
}

void Binder::Finish(Component& made) {
  // Parts come first: filling one may add a component that binds the clicks below itself. Those
  // are skipped as Bound() afterwards, so the inner component keeps them.
  for (const Wished& wish : wishes_) wish.fill(*this, wish.part, wish.name);
  for (LayoutClick* click : object_.GetBelow<LayoutClick>(SceneObject::Hidden::Include)) {
    if (click->Bound()) continue;
    for (const Method& method : methods_) {
      if (method.name == click->Method()) click->Bind(made, method.call);
    }
  }
}

// "Choose 3" gives the method "Choose" and the number 3. Without a space the whole text is the
// method and the number stays 0, as it does if the rest is no number.
LayoutClick::LayoutClick(std::string_view call) : method_(call.substr(0, call.find(' '))) {
  if (method_.size() < call.size()) number_ = TryParse<int>(call.substr(method_.size() + 1)).value_or(0);
}

void LayoutClick::Bind(Component& target, Binder::CallMethod call) {
  target_ = target;
  call_ = call;
}

void LayoutClick::OnCreated() {
  if (Button* button = Object().Get<Button>()) button->AddClick(On<&LayoutClick::Run>(this));
}

void LayoutClick::Run() {
  if (target_) return call_(*target_, number_);
  // An unbound click is reported only when it is pressed.
  ReportMissing("\"" + Object().Name() + "\" calls " + method_ + ", but no class on it or above it has that method");
}

}  // namespace engine
