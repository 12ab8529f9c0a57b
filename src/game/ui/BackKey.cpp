#include "game/ui/BackKey.h"

#include <string_view>

#include "engine/base/values/Contains.h"
#include "engine/scene/World.h"
#include "engine/ui/Group.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "framework/forms/UIComponent.h"
#include "game/core/GameEntry.h"
#include "game/ui/UGuiForm.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

using framework::UIForm;

// Whether the button is out of reach: covered by one of the forms above, or by something that belongs to no form.
bool IsCovered(const engine::SceneObject& button, const std::vector<const UIForm*>& above) {
  const engine::SceneObject* top = engine::Pointer::TopOn(button);
  if (!top || top->IsWithin(button)) return !top;
  const auto* owner = top->GetAbove<UIForm>();
  return !owner || engine::Contains(above, owner);
}

// Finds the button that leaves the counter or a level. In a level, the settings have to be opened first.
engine::Button* ExitButton(const std::vector<const UIForm*>& above) {
  for (const char* name : {"ExitBtn", "settingBtn"}) {
    const engine::SceneObject* exit = engine::World::Instance().FindByName(name);
    auto* button = exit && exit->ActiveInTree() ? exit->Get<engine::Button>() : nullptr;
    if (button && !IsCovered(*exit, above) && engine::Group::AllowsUse(*exit)) return button;
  }
  return nullptr;
}

bool HasCloseIcon(const engine::Button& button) {
  const auto* image = button.Object().Get<engine::Image>();
  return image && image->Sprite() && image->Sprite()->Name() == "button-close";
}

// Includes buttons that return to the home page, cancel a new choice of look or confirm an announcement.
bool LeadsBack(const engine::Button& button) {
  constexpr std::string_view kNames[] = {"CloseBtn", "closeBtn", "BackToMainBtn", "SkinViewCancelBtn", "GotItBtn"};
  return HasCloseIcon(button) || engine::Contains(kNames, button.Object().Name());
}

// Whether the button collects what the player has been given, without an ad.
bool Collects(const engine::Button& button) {
  constexpr std::string_view kNames[] = {"RewardBtn", "ClaimBtn", "ClaimButton", "NormalBtn", "TapAnywhere"};
  return engine::Contains(kNames, button.Object().Name());
}

// Prefers buttons that nothing covers, so that a panel over the rest of its page closes first.
engine::Button* FindButton(const UIForm& form, const std::vector<const UIForm*>& above,
                           bool (*isIt)(const engine::Button&)) {
  engine::Button* covered = nullptr;
  for (engine::Button* button : form.Object().GetBelow<engine::Button>()) {
    const engine::SceneObject& object = button->Object();
    if (!isIt(*button) || !engine::Group::AllowsUse(object) || IsCovered(object, above)) continue;
    if (engine::Pointer::TopOn(object)->IsWithin(object)) return button;
    if (!covered) covered = button;
  }
  return covered;
}

// Whether the form's close button gives a reward away.
bool ForfeitsReward(const UIForm& form) {
  return &form == UIExtension::GetUIForm(UIFormType::LevelUpRewardDialog);
}

engine::Button* CloseButton(const UIForm& form, const std::vector<const UIForm*>& above) {
  engine::Button* button = ForfeitsReward(form) ? nullptr : FindButton(form, above, LeadsBack);
  return button ? button : FindButton(form, above, Collects);
}

// Whether the form is a character's comment, which has no button because any touch closes it.
bool IsComment(const UIForm& form) {
  return &form == UIExtension::GetUIForm(UIFormType::TaskFeedback);
}

}  // namespace

void BackKey::OnPressed() {
  std::vector<const UIForm*> above;
  const auto& groups = GameEntry::UI().GetAllUIGroups();
  for (auto group = groups.rbegin(); group != groups.rend(); ++group) {
    const std::vector<UIForm*>& forms = (*group)->Forms();
    for (auto form = forms.rbegin(); form != forms.rend(); ++form) {
      if (IsComment(**form)) return;  // it closes itself
      if (engine::Button* button = CloseButton(**form, above)) return button->Click();
      above.push_back(*form);
    }
  }
  if (engine::Button* button = ExitButton(above)) button->Click();
}

}  // namespace game
