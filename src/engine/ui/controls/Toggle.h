#pragma once

#include "engine/ui/controls/Control.h"
#include "engine/ui/controls/Listeners.h"

namespace engine {

class Toggle;

/// Toggles of which one is on. The one that goes off reports before the one that comes on.
class ToggleGroup : public Component {
 public:
  /// Whether the one that is on may be switched off by itself.
  void SetAllowsNone(bool allows) { allowsNone_ = allows; }
  /// The one that is on, or none.
  Toggle* Chosen() const { return chosen_.Get(); }

 private:
  friend class Toggle;
  bool allowsNone_ = false;
  Ref<Toggle> chosen_;
};

/// On or off; a click changes it.
class Toggle : public Control, public ClickHandler {
 public:
  bool On() const { return on_; }
  /// Reports when it changes.
  void Set(bool on) { Change(on, true); }
  /// Changes without a word.
  void Show(bool on) { Change(on, false); }

  ToggleGroup* Group() const { return group_.Get(); }
  void SetGroup(ToggleGroup* group);
  /// Objects that show only while it is on, and only while it is off; both may be none.
  void SetMarks(SceneObject* whileOn, SceneObject* whileOff);

  /// The owner's listener; replaces only the owner's last one.
  void SetChange(Delegate<void(bool)> listener) { change_.Set(std::move(listener)); }
  /// For everybody else.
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
