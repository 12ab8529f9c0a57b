/*
 * Keeps a toggle's state, its marks and its group's chosen_ in step: Change() decides whether a
 * switch is allowed and updates the group, and Switch() carries it out.
 */
#include "engine/ui/controls/Toggle.h"

#include <utility>

namespace engine {

void Toggle::SetGroup(ToggleGroup* group) {
  if (group_ && group_->chosen_ == this) group_->chosen_ = nullptr;
  group_ = group;
  if (!group_ || !on_) return;
  if (group_->chosen_) {
    // The group's chosen toggle has precedence, so a newcomer that is on goes off without a
    // report.
    Switch(false, false);
  } else {
    group_->chosen_ = this;
  }
}

void Toggle::SetMarks(SceneObject* whileOn, SceneObject* whileOff) {
  whileOn_ = whileOn;
  whileOff_ = whileOff;
  ShowMarks();
}

void Toggle::Change(bool on, bool report) {
  const bool isChosen = group_ && group_->chosen_ == this;  // a copy of the chosen toggle is on, but not chosen
  if (on == on_ && (!on || !group_ || isChosen)) return;
  // In a group, Set(false) and thus a click can't switch the chosen toggle off; Show(false) can.
  if (group_ && !on && report) return;
  if (group_ && on) {
    // Replaced before the earlier toggle reports, so its listeners already find the new one in
    // Chosen().
    const Ref<Toggle> before = std::exchange(group_->chosen_, this);
    if (before) before->Switch(false, report);
  } else if (isChosen) {
    group_->chosen_ = nullptr;
  }
  if (on != on_) Switch(on, report);
}

void Toggle::Switch(bool on, bool report) {
  on_ = on;
  ShowMarks();
  if (report) change_(on);
}

void Toggle::ShowMarks() {
  if (whileOn_) whileOn_->SetActive(on_);
  if (whileOff_) whileOff_->SetActive(!on_);
}

void Toggle::OnPointerClick(const Pointer&) {
  if (Interactable()) Set(!on_);
}

}  // namespace engine
