#include "game/ui/WayBack.h"

#include <algorithm>
#include <iterator>
#include <string_view>

#include "engine/scene/World.h"
#include "engine/ui/Group.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Screen.h"
#include "engine/ui/controls/Button.h"
#include "framework/forms/UIComponent.h"
#include "game/core/GameEntry.h"

namespace game {
namespace {

bool CanBeTapped(const engine::Button& button) {
  const auto corners = button.Object().Place().WorldCorners();
  const engine::SceneObject* top = engine::Pointer::TopAt(engine::screen::FromWorld((corners[0] + corners[2]) * 0.5f));
  return top && (top == &button.Object() || top->IsBelow(button.Object())) && engine::Group::LetsUse(*top);
}

/// Out of the counter or of a level.
engine::Button* ExitButton() {
  const engine::SceneObject* exit = engine::World::Instance().FindByName("ExitBtn");
  auto* button = exit ? exit->Get<engine::Button>() : nullptr;
  return button && CanBeTapped(*button) ? button : nullptr;
}

/// The last two lead from the looks to the home page, and out of a choice that is made anew.
bool LeadsBack(const engine::Button& button) {
  constexpr std::string_view kNames[] = {"CloseBtn", "closeBtn", "BackToMainBtn", "SkinViewCancelBtn"};
  return std::find(std::begin(kNames), std::end(kNames), button.Object().Name()) != std::end(kNames);
}

engine::Button* CloseButton(const framework::UIForm& form) {
  for (engine::Button* button : form.Object().GetBelow<engine::Button>()) {
    if (LeadsBack(*button) && CanBeTapped(*button)) return button;
  }
  return nullptr;
}

}  // namespace

void WayBack::Go() {
  const auto& groups = GameEntry::UI().GetAllUIGroups();
  for (auto group = groups.rbegin(); group != groups.rend(); ++group) {
    const std::vector<framework::UIForm*>& forms = (*group)->Forms();
    for (auto form = forms.rbegin(); form != forms.rend(); ++form) {
      if (engine::Button* button = CloseButton(**form)) return button->Click();
    }
  }
  if (engine::Button* button = ExitButton()) button->Click();
}

}  // namespace game
