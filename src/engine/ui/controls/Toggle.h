#pragma once

#include "engine/ui/controls/Control.h"
#include "engine/ui/controls/Listeners.h"

namespace engine {

class Toggle;

/// A group of toggles of which only one can be on. The one that goes off reports before the one that comes on.
class ToggleGroup : public Component {
 public:
  /// The toggle that is on, or nullptr.
  Toggle* Chosen() const { return chosen_.Get(); }

 private:
  friend class Toggle;
  Ref<Toggle> chosen_;
};

/// A switch that a click turns on or off.
class Toggle : public Control, public ClickHandler {
 public:
  bool On() const { return on_; }
  /// Switches it on or off, and calls the listeners if that is a change.
  void Set(bool on) { Change(on, true); }
  /// Switches it without calling the listeners.
  void Show(bool on) { Change(on, false); }

  ToggleGroup* Group() const { return group_.Get(); }
  void SetGroup(ToggleGroup* group);
  /// Sets objects that are shown only while the toggle is on, or only while it is off. Both may be null.
  void SetMarks(SceneObject* whileOn, SceneObject* whileOff);

  /// Sets the owner's listener and replaces the previous one. Listeners added by others stay.
  void SetChange(Delegate<void(bool)> listener) { change_.Set(std::move(listener)); }
  /// Adds a listener that SetChange() doesn't replace.
  void AddChange(Delegate<void(bool)> listener) { change_.Add(std::move(listener)); }

  void OnPointerClick(const Pointer& pointer) override;

 private:
  void Change(bool on, bool report);
  void Switch(bool on, bool report);
  void ShowMarks();

  bool on_ = false;
  Ref<ToggleGroup> group_;
  Ref<SceneObject> whileOn_, whileOff_;
  Listeners<bool> change_;
};

}  // namespace engine
