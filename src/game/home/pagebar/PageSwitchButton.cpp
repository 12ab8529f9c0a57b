#include "game/home/pagebar/PageSwitchButton.h"

#include <algorithm>

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/core/LocalText.h"
#include "game/core/services/EventManager.h"
#include "game/story/catalog/ChapterCatalog.h"
#include "game/ui/UIExtension.h"

namespace game {

void PageSwitchButton::OnCreated() {
  isShow_ = isDefault_ = StartDefaultPage;
  DoSelectedEffect();
}

// ---- showing and hiding

bool PageSwitchButton::ShowPage(const UserDatas& userDatas) {
  if (Type == PageType::Story) {
    ChapterCatalog::RemoveDot();
    EventManager::Instance().NotifyEvent(EventId::WardrobeRedDotsChanged);
  }
  const bool hasForms = !PageUI.empty() || !extraUI_.empty();
  DisplayForms(true, userDatas);
  if (!hasForms) return isShow_;
  isShow_ = true;
  if (DelayShowEvent) {
    Start(TellShown());
  } else {
    ShowOrHideEvent(true);
  }
  return isShow_;
}

void PageSwitchButton::HidePage(const UserDatas& userDatas) {
  DisplayForms(false, userDatas);
  std::erase_if(extraUI_, [](const ExtraUI& ui) { return ui.removeOnHide; });
  isShow_ = false;
  ShowOrHideEvent(false);
}

void PageSwitchButton::DisplayForms(bool show, UserDatas datas) {
  datas.insert(datas.end(), DefaultUserData.begin(), DefaultUserData.end());
  const auto display = [show](int form) {
    show ? void(UIExtension::OpenUIForm(form, {}, true)) : UIExtension::CloseUIForm(form);
  };
  for (const int form : PageUI) {
    if (!RunDisplayEvents(form, show, datas)) display(form);
  }
  const std::vector<ExtraUI> extra = extraUI_;
  for (const auto& [form, _] : extra) {
    // A form with any actions of its own is left to them
    displayEvents_.contains(form) ? void(RunDisplayEvents(form, show, datas)) : display(form);
  }
}

bool PageSwitchButton::RunDisplayEvents(int form, bool callOnShow, const UserDatas& datas) {
  const auto found = displayEvents_.find(form);
  if (found == displayEvents_.end()) return false;
  std::vector<CustomDisplayEvent> events = found->second;
  std::erase_if(events, [=](const CustomDisplayEvent& event) { return event.CallOnShow != callOnShow; });
  for (const CustomDisplayEvent& event : events) event.Action(form, datas);
  for (const CustomDisplayEvent& event : events) {
    if (event.RemoveOnCall) RemoveCustomDisplayPageEvent(form, callOnShow, event.Action);
  }
  return !events.empty();
}

engine::Routine PageSwitchButton::TellShown() {
  std::vector<int> forms = PageUI;
  for (const auto& [form, _] : extraUI_) forms.push_back(form);
  co_await engine::NextFrame();
  for (const int form : forms) {
    if (!UIExtension::HasUIForm(form)) co_await engine::NextFrame();
  }
  co_await engine::NextFrame();
  ShowOrHideEvent(true);
}

// ---- what belongs to the page

void PageSwitchButton::SetDefaultPage(bool isDefault) {
  isDefault_ = isDefault;
  ChangeDefaultPageEvent(isDefault);
}

void PageSwitchButton::AddCustomDisplayPageEvent(int form, bool callOnShow, const DisplayEvent& action,
                                                 bool removeOnCall) {
  const CustomDisplayEvent event{callOnShow, action, removeOnCall};
  std::vector<CustomDisplayEvent>& events = displayEvents_[form];
  if (std::ranges::find(events, event) == events.end()) events.push_back(event);
}

void PageSwitchButton::RemoveCustomDisplayPageEvent(int form, bool callOnShow, const DisplayEvent& action) {
  const auto found = displayEvents_.find(form);
  if (found == displayEvents_.end()) return;
  std::erase(found->second, CustomDisplayEvent{callOnShow, action});
  if (found->second.empty()) displayEvents_.erase(found);
}

void PageSwitchButton::RemoveAllEvent() {
  RemoveAllCustomDisplayPageEvent();
  engine::RequirePart<engine::Button>(Object()).SetClick(nullptr);
  ShowOrHideEvent.Clear();
  ChangeDefaultPageEvent.Clear();
}

void PageSwitchButton::AddExtraUI(int form, bool removeFromPageOnHide, bool showUIImmediately) {
  extraUI_.push_back({form, removeFromPageOnHide});
  if (showUIImmediately) UIExtension::OpenUIForm(form, {}, true);
}

std::vector<int> PageSwitchButton::RemoveExtraUI(int form, bool removeAllSameTypeUI, bool closeUIImmediately) {
  std::vector<int> removed;
  std::erase_if(extraUI_, [&](const ExtraUI& ui) {
    const bool goes = ui.form == form && (removeAllSameTypeUI || removed.empty());
    if (goes) removed.push_back(form);
    return goes;
  });
  if (closeUIImmediately && !removed.empty()) UIExtension::CloseUIForm(form);
  return removed;
}

// ---- looks

void PageSwitchButton::SetShowStatusWithoutAnyEvent(bool isShow) {
  isShow_ = isShow;
  DoSelectedEffect();
}

void PageSwitchButton::DoSelectedEffect(bool isShow) {
  constexpr float kSeconds = 0.15f;
  SelectedImage->SetAlpha(isShow ? 1 : 0);
  SelectedText->Object().SetActive(isShow);
  const engine::SceneObject& place = isShow ? *SelectedImagePosition : *DefaultImagePosition;
  engine::Tweens::Kill(*Icon);
  engine::Tween(*Icon).Anchored(place.Place().Anchored(), kSeconds).Ease(engine::Ease::OutBack);
}

void PageSwitchButton::UpdateText() {
  if (!TextID.empty()) SelectedText->SetText(LocalText(TextID));
}

}  // namespace game
