#include "game/home/pagebar/BottomPageSwitchPanel.h"

#include <algorithm>

#include "engine/base/run/PerRun.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/data/SoundExtension.h"
#include "game/dressup/CharaGroupManager.h"
#include "game/story/catalog/ChapterCatalog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/UiSounds.h"

namespace game {
namespace {

// The open page. It is remembered even while the bar is closed.
engine::PerRun<PageType> current;

// Returns whether the form lies below all pages and so is never closed.
bool StaysOpen(int formId) {
  return formId == UIFormType::UIMainForm || formId == UIFormType::UIDressMainForm;
}

int CodeOf(PageType type) {
  constexpr int kCodes[] = {0, 2, 1, 3};
  return kCodes[static_cast<size_t>(type)];
}

}  // namespace

void BottomPageSwitchPanel::OnInit(const engine::Value& userData) {
  UGuiForm::OnInit(userData);
  for (const auto& button : PageBtnsParent) {
    if (button->StartDefaultPage && default_ == PageType::Undefine) default_ = button->Type;
    UIExtension::AddClickListener(
        engine::RequirePart<engine::Button>(button->Object()), [this, type = button->Type] { Tap(type); }, false);
  }
}

void BottomPageSwitchPanel::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  ChangePageToShowStatusWithoutEvent(*current == PageType::Undefine ? default_ : *current);
  UpdateWardrobeLockState();
  AddEventListener(EventId::WardrobeChanged, engine::On<&BottomPageSwitchPanel::OnWardrobeChanged>(this));
}

void BottomPageSwitchPanel::UpdateWardrobeLockState() {
  WardrobeLockImgObj->SetActive(!CharaGroupManager::IsWardrobeUnlocked());
}

const PageSwitchButton* BottomPageSwitchPanel::Find(PageType type) const {
  const auto found = std::find_if(PageBtnsParent.begin(), PageBtnsParent.end(),
                                  [type](const auto& button) { return button->Type == type; });
  return found == PageBtnsParent.end() ? nullptr : found->Get();
}

const engine::SceneObject* BottomPageSwitchPanel::ButtonOf(PageType type) const {
  const PageSwitchButton* button = Find(type);
  return button ? &button->Object() : nullptr;
}

void BottomPageSwitchPanel::ChangePageToShowStatusWithoutEvent(PageType type) {
  if (!Find(type)) return;
  for (const auto& button : PageBtnsParent) button->DoSelectedEffect(button->Type == type);
  *current = type;
}

void BottomPageSwitchPanel::Tap(PageType type) {
  TLog::TabClick(CodeOf(type), "click");
  if (type != *current) ChangeAndShowPage(type);
}

void BottomPageSwitchPanel::ChangeAndShowPage(PageType type) {
  const PageSwitchButton* next = Find(type);
  if (!next) return;
  if (const PageSwitchButton* last = type == *current ? nullptr : Find(*current)) {
    for (const int form : last->PageUI) {
      if (!StaysOpen(form)) UIExtension::CloseUIForm(form);
    }
  }
  ChangePageToShowStatusWithoutEvent(type);
  SoundExtension::PlaySound(UiSounds::Page);
  for (const int form : next->PageUI) {
    if (form == UIFormType::StoryDirSystemUI) {
      ChapterCatalog::OpenFromEntrance(form, ChapterCatalog::OnPageBar);
    } else if (!StaysOpen(form)) {
      UIExtension::OpenUIForm(form, {}, true);
    }
  }
}

}  // namespace game
