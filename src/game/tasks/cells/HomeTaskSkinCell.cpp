#include "game/tasks/cells/HomeTaskSkinCell.h"

#include "engine/anim/Motions.h"
#include "engine/anim/Tweens.h"
#include "game/player/profile/CharacterModel.h"
#include "game/shop/grants/IAPLockTaskHelper.h"

namespace game {
namespace {

// Dresses that are made in several steps have a picture for each step.
const std::string& PictureOf(const DRSkinList& skin, const DRTaskList& task) {
  constexpr int kDye = 30, kFabric = 31;
  if (task.SceneType != static_cast<int>(ChangeSectionType::DressUp)) return skin.SpriteName;
  if (task.Type == kFabric) return skin.SpriteName2;
  return task.Type == kDye ? skin.SpriteName1 : skin.SpriteName;
}

}  // namespace

void HomeTaskSkinCell::RefreshUI(const DRSkinList& skin, bool isSelected, const DRTaskList& task) {
  cellData_ = &skin;
  taskData_ = &task;
  ContenImage->SetPicture(PictureOf(skin, task));
  const bool locked = IAPLockTaskHelper::IsLockItem(skin.Id);
  CrownImage->SetActive(locked);
  LockGameObject->SetActive(locked);
  Tick->SetActive(isSelected && !locked);
  Glow->SetActive(isSelected);
  if (locked) {
    BgImage->SetPicture(isSelected ? "look-locked-on" : "look-locked");
  } else {
    BgImage->SetPicture(isSelected ? "look-on" : "look");
  }
}

void HomeTaskSkinCell::SetSelect(bool isSelected) {
  if (cellData_) RefreshUI(*cellData_, isSelected, *taskData_);
}

void HomeTaskSkinCell::ShowFinger(bool show) {
  Finger->SetActive(show);
  engine::Tweens::KillAll(*Finger);
  if (show) engine::Motions::Play(*Finger, "Click");
}

void HomeTaskSkinCell::Click() {
  if (clickAction_ && cellData_) clickAction_(*cellData_);
}

}  // namespace game
