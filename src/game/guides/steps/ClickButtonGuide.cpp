#include "game/guides/steps/ClickButtonGuide.h"

namespace game {

bool ClickButtonGuide::GuideShouldShow() {
  engine::SceneObject* target = GetTargetButton();
  targets_ = {target};
  return target && target->ActiveInTree();
}

void ClickButtonGuide::PrepareGuideTargets() {
  clicked_ = false;
  for (engine::Button* button : Buttons()) {
    button->AddClick(engine::On<&ClickButtonGuide::OnTargetButtonClicked>(this));
  }
}

void ClickButtonGuide::EndGuide() {
  for (engine::Button* button : Buttons()) {
    button->RemoveClick(engine::On<&ClickButtonGuide::OnTargetButtonClicked>(this));
  }
}

std::vector<engine::Button*> ClickButtonGuide::Buttons() const {
  if (targets_.empty() || !targets_.front()) return {};
  return targets_.front()->GetBelow<engine::Button>(engine::SceneObject::Hidden::Include);
}

}  // namespace game
