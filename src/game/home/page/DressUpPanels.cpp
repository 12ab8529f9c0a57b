#include "game/home/page/DressUpPanels.h"

#include <algorithm>
#include <iterator>

#include "game/analytics/events/HomeEvents.h"
#include "game/core/LocalText.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/SoundExtension.h"
#include "game/dressup/CameraManager.h"
#include "game/player/profile/UserProxy.h"
#include "game/tasks/DressUpManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIManager.h"
#include "game/ui/UiSounds.h"

namespace game {
namespace {

enum Tab { Clothes, Face };

bool DressesSomebody() {
  const DRCharacters* person = User().GetCurrentDRCharacter();
  return !person || person->IsHuman;
}

// Returns the section of a tab. In the tables, the sections of rooms come after those of people.
int SectionOf(int tab) {
  constexpr int kOfRooms = 2;
  return DressesSomebody() ? tab : tab + kOfRooms;
}

void AimCameraAt(int tab) {
  if (CameraManager* camera = CameraManager::Find()) camera->ShowChapter(tab == Face);
}

}  // namespace

bool DressUpPanels::HasUnlockedTask() {
  constexpr ChangeSectionType kSections[] = {ChangeSectionType::DressUp, ChangeSectionType::MakeUp,
                                             ChangeSectionType::Room};
  return std::any_of(std::begin(kSections), std::end(kSections), [](ChangeSectionType section) {
    return !DressUpManager::GetUnlockedTaskList(static_cast<int>(section)).empty();
  });
}

void DressUpPanels::OnCreated() {
  panels_.Add(*TabBarView, {0, -85});
  panels_.Add(*BackToMainBtn, {-70, 0});
  panels_.Add(*RightDressUpSrollView, {75, 0});
  panels_.Hide(false);
  list_.Add(*RightDressUpSrollView, {75, 0});
}

void DressUpPanels::Begin() {
  tabOpenedAt_ = TimeUtils::GetTimeStampMilSeconds();
  Select(tab_);
}

void DressUpPanels::AimCamera() const {
  AimCameraAt(tab_);
}

void DressUpPanels::End() {
  AimCameraAt(Clothes);
  ReportPageTime();
}

void DressUpPanels::ReportPageTime() const {
  if (tab_ == Face) {
    TLog::MakeupPageShow(tabOpenedAt_);
  } else {
    TLog::ClothingPageShow(tabOpenedAt_);
  }
}

void DressUpPanels::Choose(int tab) {
  if (tab == tab_) return;
  ReportPageTime();
  tabOpenedAt_ = TimeUtils::GetTimeStampMilSeconds();
  Select(tab);
  list_.Hide(false);
  list_.Show(true);
}

void DressUpPanels::Select(int tab) {
  tab_ = tab;
  ClothTab->Selected(tab == Clothes);
  MakeUpTab->Selected(tab == Face);
  AimCamera();
  RefreshTaskList(SectionOf(tab));
  EventManager::Instance().NotifyEvent(EventId::TaskTabChosen, {tab});
}

void DressUpPanels::RefreshTaskList(int sceneType) {
  const DressUpManager::Tasks tasks = DressUpManager::GetUnlockedTaskList(sceneType);
  UnlockArea->SetActive(!tasks.empty());
  LockIcon->SetActive(tasks.empty());
  UIExtension::ResumeChildren(static_cast<int>(tasks.size()), HomeTaskCell_->Object(), *RightBarView,
                              [&](int i, engine::SceneObject& row) {
                                auto& cell = *row.Get<HomeTaskCell>();
                                cell.RefreshUI(tasks[i]);
                                cell.SetClickAction([this](const DressUpSectionModel& task) { OnTask(task); });
                              });
}

void DressUpPanels::OnTask(const DressUpSectionModel& task) {
  SoundExtension::PlaySound(UiSounds::Page);
  const std::string type = engine::ToText(task.task->Type);
  if (task.task->SceneType == static_cast<int>(ChangeSectionType::DressUp)) {
    TLog::ClothingPageDressClick(type);
  } else {
    TLog::MakeupPageMakeupClick(type);
  }
  onChosen(task);
}

void DressUpPanels::ClickRightLockedPanel() {
  constexpr auto kFinishTasksFirst = "30125";
  UIManager::Toast(LocalText(kFinishTasksFirst));
}

}  // namespace game
