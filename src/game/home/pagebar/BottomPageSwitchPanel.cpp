#include "game/home/pagebar/BottomPageSwitchPanel.h"

#include <algorithm>
#include <utility>

#include "engine/base/run/Log.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/text/Format.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/data/SoundExtension.h"
#include "game/dressup/CharaGroupManager.h"
#include "game/dressup/wardrobe/WardrobeOneProxy.h"
#include "game/story/catalog/ChapterCatalog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/UiSounds.h"

namespace game {
namespace {

// The default page that the player was led back to. It outlives the bar.
engine::PerRun<PageType> currentPageType;

int CodeOf(PageType type) {
  constexpr int kCodes[] = {0, 2, 1, 3};
  return kCodes[static_cast<size_t>(type)];
}

// Returns how the catalog was asked for, or 0 if nobody said.
int SourceIn(const PageSwitchButton::UserDatas& datas) {
  int source = 0, best = 0;
  for (const PageSwitchButton::UserData& data : datas) {
    if (data.ID != PageSwitchButton::ID_StoryDirSystemUISource || data.Priority <= best) continue;
    best = data.Priority;
    source = data.Data.Get<int>().value_or(0);
  }
  return source;
}

}  // namespace

// ---- the form

void BottomPageSwitchPanel::OnInit(const engine::Value& userData) {
  UGuiForm::OnInit(userData);
  current_ = Default();
  for (const auto& button : PageBtnsParent) Wire(*button);
  if (current_ && !current_->IsShow()) current_->ShowPage({});
  RegisterDisplayEvents();
  if (*currentPageType != PageType::Undefine) ChangePageToShowStatusWithoutEvent(*currentPageType);
}

void BottomPageSwitchPanel::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  HidePagePanel(false);
  for (const auto& button : PageBtnsParent) button->UpdateText();
  UpdateWardrobeLockState();
  AddEventListener(EventId::WardrobeChanged, engine::On<&BottomPageSwitchPanel::OnWardrobeChanged>(this));
}

void BottomPageSwitchPanel::UpdateWardrobeLockState() {
  WardrobeLockImgObj->SetActive(!CharaGroupManager::IsWardrobeUnlocked());
}

// ---- its buttons

PageSwitchButton* BottomPageSwitchPanel::Find(PageType type) const {
  const auto found = std::ranges::find(PageBtnsParent, type, [](const auto& button) { return button->Type; });
  return found == PageBtnsParent.end() ? nullptr : found->Get();
}

PageSwitchButton* BottomPageSwitchPanel::Default() const {
  const auto found = std::ranges::find_if(PageBtnsParent, [](const auto& button) { return button->DefaultPage(); });
  return found == PageBtnsParent.end() ? nullptr : found->Get();
}

const engine::SceneObject* BottomPageSwitchPanel::ButtonOf(PageType type) const {
  const PageSwitchButton* button = Find(type);
  return button ? &button->Object() : nullptr;
}

PageType BottomPageSwitchPanel::PageButtonAccessor::CurPageType() const {
  return *currentPageType;
}

std::optional<LimitedPageButton> BottomPageSwitchPanel::PageButtonAccessor::operator[](PageType type) const {
  PageSwitchButton* button = bar_.Find(type);
  return button ? std::optional<LimitedPageButton>(*button) : std::nullopt;
}

void BottomPageSwitchPanel::Wire(PageSwitchButton& button) {
  button.RemoveAllEvent();
  UIExtension::AddClickListener(
      engine::RequirePart<engine::Button>(button.Object()), [this, &button] { Tap(button); }, false);
  button.ShowOrHideEvent.Add([this, &button](bool isShown) {
    if (isShown) OnShown(button);
  });
  button.ChangeDefaultPageEvent.Add([this, &button](bool isDefault) {
    for (const auto& other : PageBtnsParent) {
      if (isDefault && other.Get() != &button) other->SetDefaultPage(false);
    }
  });
}

void BottomPageSwitchPanel::Tap(PageSwitchButton& button) {
  TLog::TabClick(CodeOf(button.Type), "click");
  if (!button.IsShow()) button.ShowPage(tempUserData_);
}

void BottomPageSwitchPanel::OnShown(PageSwitchButton& button) {
  for (const auto& other : PageBtnsParent) {
    if (other.Get() != &button) other->HidePage(tempUserData_);
  }
  for (const auto& each : PageBtnsParent) each->DoSelectedEffect();
  current_ = &button;
  ClearTempUserData();
}

// ---- showing pages

BottomPageSwitchPanel::PageData BottomPageSwitchPanel::WithTemp(PageData userData) const {
  userData.insert(userData.end(), tempUserData_.begin(), tempUserData_.end());
  return userData;
}

bool BottomPageSwitchPanel::TryShowDefaultPage(PageData userData) {
  PageSwitchButton* page = Default();
  if (!page) return false;
  if (current_.Get() != page) *currentPageType = page->Type;
  current_ = page;
  if (!page->IsShow()) page->ShowPage(WithTemp(std::move(userData)));
  return true;
}

void BottomPageSwitchPanel::ChangeAndShowPage(PageType type, PageData userData) {
  if (PageSwitchButton* page = Find(type)) page->ShowPage(WithTemp(std::move(userData)));
}

void BottomPageSwitchPanel::ShowCurPage(PageData userData) {
  if (current_) current_->ShowPage(WithTemp(std::move(userData)));
}

void BottomPageSwitchPanel::HideCurPage(PageData userData) {
  if (current_) current_->HidePage(WithTemp(std::move(userData)));
  ClearTempUserData();
}

void BottomPageSwitchPanel::ChangePageToShowStatusWithoutEvent(PageType type) {
  if (type == PageType::Undefine) return engine::Log::Warning("Can't Change to Undefine type Page");
  for (const auto& button : PageBtnsParent) button->SetShowStatusWithoutAnyEvent(button->Type == type);
  if (PageSwitchButton* page = Find(type)) current_ = page;
}

void BottomPageSwitchPanel::AddTempUserData(const PageData& userData) {
  tempUserData_.insert(tempUserData_.end(), userData.begin(), userData.end());
}

void BottomPageSwitchPanel::SetDefaultUserDataToPage(PageType type, PageData userData) {
  if (PageSwitchButton* page = Find(type)) page->DefaultUserData = std::move(userData);
}

bool BottomPageSwitchPanel::AddExtralUIToCurPage(int form, bool removeFromPageOnHide, bool showUIImmediately) {
  if (current_) current_->AddExtraUI(form, removeFromPageOnHide, showUIImmediately);
  return current_ != nullptr;
}

void BottomPageSwitchPanel::RemoveExtralUIFromCurPage(int form, bool removeAllSameTypeUI, bool closeUIImmediately) {
  if (current_) current_->RemoveExtraUI(form, removeAllSameTypeUI, closeUIImmediately);
}

void BottomPageSwitchPanel::AddCustomDisplayPageEvent(int form, bool callOnShow, const DisplayEvent& action,
                                                      bool removeOnCall) {
  for (const auto& button : PageBtnsParent) {
    button->AddCustomDisplayPageEvent(form, callOnShow, action, removeOnCall);
  }
}

void BottomPageSwitchPanel::RemoveCustomDisplayPageEvent(int form, bool callOnShow, const DisplayEvent& action) {
  for (const auto& button : PageBtnsParent) button->RemoveCustomDisplayPageEvent(form, callOnShow, action);
}

void BottomPageSwitchPanel::AddCustomDisplayPageEvent(PageType type, int form, bool callOnShow,
                                                      const DisplayEvent& action, bool removeOnCall) {
  for (const auto& button : PageBtnsParent) {
    if (button->Type == type) button->AddCustomDisplayPageEvent(form, callOnShow, action, removeOnCall);
  }
}

void BottomPageSwitchPanel::RemoveCustomDisplayPageEvent(PageType type, int form, bool callOnShow,
                                                         const DisplayEvent& action) {
  if (PageSwitchButton* page = Find(type)) page->RemoveCustomDisplayPageEvent(form, callOnShow, action);
}

// ---- the forms of its pages

void BottomPageSwitchPanel::RegisterDisplayEvents() {
  using Bar = BottomPageSwitchPanel;
  const struct {
    int form;
    bool onShow;
    DisplayEvent action;
  } events[] = {
      {UIFormType::UIMainForm, true, engine::On<&Bar::ShowHome>(this)},
      {UIFormType::UIMainForm, false, engine::On<&Bar::HideHome>(this)},
      {UIFormType::UIDressMainForm, true, engine::On<&Bar::LeaveOpen>(this)},
      {UIFormType::UIDressMainForm, false, engine::On<&Bar::LeaveOpen>(this)},
      {UIFormType::StoryDirSystemUI, true, engine::On<&Bar::ShowStories>(this)},
      {UIFormType::StoryDirSystemUI, false, engine::On<&Bar::HideStories>(this)},
      {UIFormType::WardrobeOneForm, true, engine::On<&Bar::ShowWardrobe>(this)},
  };
  for (const auto& [form, onShow, action] : events) AddCustomDisplayPageEvent(form, onShow, action, false);
  SetDefaultUserDataToPage(PageType::Story,
                           {{PageSwitchButton::ID_StoryDirSystemUISource, ChapterCatalog::OnPageBar, 1}});
}

void BottomPageSwitchPanel::ShowHome(int, const PageData&) {
  constexpr int kStep = Wardro2 - Wardro1;
  const WardrobeOneData& guide = WardrobeHints().Model();
  engine::Log::Info("UIMainForm打开");
  engine::Log::Info(engine::Format("guideStatus: Wardro{0}", guide.GuideStatus / kStep + 1));
  engine::Log::Info(engine::Format("IsGuideFinish: {0}", guide.IsGuideFinish));
  SoundExtension::PlaySound(UiSounds::Page);
  if (guide.GuideStatus == Wardro8 && !guide.IsGuideFinish) WardrobeHints().GuideFinish();
}

// The page stays open below the others.
void BottomPageSwitchPanel::HideHome(int, const PageData&) {
  engine::Log::Info("UIMainForm关闭");
}

void BottomPageSwitchPanel::ShowStories(int form, const PageData& datas) {
  if (SourceIn(datas) != ChapterCatalog::OnPageBar) return;
  SoundExtension::PlaySound(UiSounds::Page);
  ChapterCatalog::OpenDirSystemDialog(form, ChapterCatalog::OnPageBar);
  Start(AwaitStories());
}

// Reports a catalog that doesn't open although its page is still shown.
engine::Routine BottomPageSwitchPanel::AwaitStories() {
  constexpr int kSeconds = 4;
  for (int waited = 0; waited < kSeconds; ++waited) {
    co_await engine::Seconds(1);
    if (!Find(PageType::Story)->IsShow() || UIExtension::HasUIForm(UIFormType::StoryDirSystemUI)) co_return;
  }
  engine::Log::Error("GetUIFormFailed");
}

void BottomPageSwitchPanel::HideStories(int form, const PageData&) {
  UIExtension::CloseUIForm(form);
}

void BottomPageSwitchPanel::ShowWardrobe(int form, const PageData&) {
  UIExtension::OpenUIForm(form, {}, true);
  SoundExtension::PlaySound(UiSounds::Page);
  ChapterCatalog::RemoveDot();
}

}  // namespace game
