#include "engine/ui/controls/Toggle.h"

namespace engine {

void Toggle::SetGroup(ToggleGroup* group) {
  if (group_ && group_->chosen_ == this) group_->chosen_ = nullptr;
  group_ = group;
  if (!group_ || !on_) return;
  if (group_->chosen_) {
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
  if (on == on_) return;
  if (group_) {
    if (!on && report && !group_->allowsNone_) return;
    const Ref<Toggle> before = group_->chosen_;
    group_->chosen_ = on ? this : nullptr;
    if (on && before) before->Switch(false, report);
  }
  Switch(on, report);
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
