#include "game/dressup/choice/ChangeSkinView.h"

#include <algorithm>

#include "engine/base/run/Clock.h"
#include "engine/base/text/Format.h"
#include "engine/scene/Every.h"
#include "engine/ui/Group.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/core/LocalText.h"
#include "game/core/services/EventManager.h"
#include "game/data/FindRow.h"
#include "game/data/SoundExtension.h"
#include "game/dressup/CameraManager.h"
#include "game/dressup/DressUpHelper.h"
#include "game/dressup/MixAndMatchSkinBaseManager.h"
#include "game/dressup/choice/TaskOnStage.h"
#include "game/dressup/figure/WholeLook.h"
#include "game/player/lessons/Teaching.h"
#include "game/player/lessons/UIGuideProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/shop/grants/IAPLockTaskHelper.h"
#include "game/tasks/shortage/IAPTaskUnlockDialogExp3.h"
#include "game/ui/HomePage.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UiSounds.h"

namespace game {
namespace {

// Returns the looks that fit the choices made before. Some dresses are made in several steps.
std::vector<const DRSkinList*> LooksFor(const MixAndMatchSkinBaseManager& person, const DressUpSectionModel& task) {
  const bool isDress = task.task->SceneType == static_cast<int>(ChangeSectionType::DressUp);
  if (const DRSkinList* result = isDress ? person.GetMixResultDressSkin(*task.task) : nullptr) return {result};
  std::vector<const DRSkinList*> looks = task.skins;
  std::erase_if(looks, [&](const DRSkinList* skin) {
    return !IsNone(skin->RelySkinPath) && !person.HasSkinPath(skin->RelySkinPath);
  });
  return looks;
}

void TryOn(MixAndMatchSkinBaseManager& person, const DRSkinList& skin) {
  if (skin.IsMultiSkin) return person.MultiChangeSkin(skin);
  person.SingleChangeSkin(skin);
}

// The dialog that unlocks a look stays open until the gems have arrived. The answer would cover it.
engine::Routine AnswerAfterUnlocking(DressUpSectionModel task, bool isAgain) {
  co_await engine::Until([] { return !UIExtension::HasUIForm<IAPTaskUnlockDialogExp3>(); });
  TaskOnStage::Answer(task, isAgain);
}

}  // namespace

void ChangeSkinView::OnCreated() {
  restPosition_ = Sheet->Place().Anchored();
}

// An ad may unlock a look after its dialog was closed.
void ChangeSkinView::OnEnabled() {
  Start(engine::Every(1, [this] {
    if (open_) Select(selected_);
  }));
}

std::vector<engine::SceneObject*> ChangeSkinView::GetTaskSkinCells() const {
  std::vector<engine::SceneObject*> cells;
  for (int i = 0; i < TaskSkinCellParent->ChildCount(); ++i) cells.push_back(&TaskSkinCellParent->Child(i));
  return cells;
}

// ---- opening

void ChangeSkinView::Open(const DressUpSectionModel& task, bool isAgain) {
  TaskOnStage::LookAt(*task.task);
  const MixAndMatchSkinBaseManager* person = DressUpHelper::CurCharacter();
  task_ = task;
  isAgain_ = isAgain;
  offered_ = person ? LooksFor(*person, task) : std::vector<const DRSkinList*>();
  if (offered_.empty()) return TaskOnStage::Answer(task, isAgain);
  open_ = true;
  taps_ = {};
  chosenIndex_ = 0;
  openedAt_ = engine::Clock::Instance().GameTime();
  const auto locked = std::find_if(offered_.begin(), offered_.end(),
                                   [](const DRSkinList* skin) { return IAPLockTaskHelper::IsLockItem(skin->Id); });
  firstLocked_ = locked == offered_.end() ? -1 : static_cast<int>(locked - offered_.begin());
  Object().SetActive(true);
  TaskOnStage::SetPanelsHidden(true);
  Fill();
  SlideIn();
}

void ChangeSkinView::Fill() {
  constexpr auto kWearIt = "1000029", kThisOne = "1000052";
  MixAndMatchSkinBaseManager& person = *DressUpHelper::CurCharacter();
  TaskTitle->SetText(CellText(task_.task->NameLocalID, task_.task->Name));
  ConfirmText->SetText(LocalText(SlotOf(*task_.task).section < ChangeSectionType::Room ? kWearIt : kThisOne));
  SkinViewCancelBtn->SetActive(isAgain_);
  selected_ = nullptr;
  constexpr int kFirstTask = 1;
  // The lesson about the first choice has a hand of its own
  const bool hasFinger =
      !isAgain_ && task_.task->Id == kFirstTask && ProxyManager::Get<UIGuideProxy>()->Model().IsFinishDressUp;
  const int count = static_cast<int>(offered_.size());
  UIExtension::ResumeChildren(count, TaskSkinCell->Object(), *TaskSkinCellParent, [&](int i, engine::SceneObject& row) {
    auto& cell = *row.Get<HomeTaskSkinCell>();
    cell.RefreshUI(*offered_[i], false, *task_.task);
    cell.ShowFinger(hasFinger);
    cell.SetClickAction([this, i](const DRSkinList& skin) { OnCellClick(i, skin); });
    if (WholeLook::Wears(person.Character(), *offered_[i])) selected_ = offered_[i];
  });
  if (selected_) TryOn(person, *selected_);
  Select(selected_);
}

void ChangeSkinView::SlideIn() {
  constexpr float kBelow = 180, kSeconds = 0.5f, kFade = 0.2f;
  if (HomePage* page = HomePage::Find()) page->ShowDiamonds(true);
  Sheet->SetActive(true);
  auto& group = Sheet->GetOrAdd<engine::Group>();
  group.SetAlpha(0);
  engine::Tween(group).Alpha(1, kFade);
  Sheet->Place().SetAnchored(restPosition_ - engine::Vec2{0, kBelow});
  sliding_.Kill();
  sliding_ = engine::Tween(*Sheet).AnchoredY(restPosition_.y, kSeconds);
  sliding_.Ease(engine::Ease::OutCubic);
}

void ChangeSkinView::SlideOut() {
  constexpr float kBelow = 280, kSeconds = 0.25f;
  open_ = false;
  HomePage* page = HomePage::Find();
  if (page && page->CurrentStatus() == HomePage::DressUp) page->ShowDiamonds(false);
  sliding_.Kill();
  sliding_ = engine::Tween(*Sheet).AnchoredY(restPosition_.y - kBelow, kSeconds);
  sliding_.Ease(engine::Ease::InQuad).OnDone([this] { Sheet->SetActive(false); });
  // A close view of a room's floor ends behind the sheet, so the camera has to return with it
  const DRCharacters* shown = User().GetCurrentDRCharacter();
  if (CameraManager* camera = CameraManager::Find(); camera && shown && !shown->IsHuman) camera->ResetView(kSeconds);
}

// ---- choosing

void ChangeSkinView::OnCellClick(int index, const DRSkinList& skin) {
  MixAndMatchSkinBaseManager* person = DressUpHelper::CurCharacter();
  if (!open_ || !person) return;
  if (index < std::ssize(taps_)) ++taps_[index];
  chosenIndex_ = index;
  TryOn(*person, skin);
  Select(&skin);
  ParticlesManager::PlayDressUpClickParticle(TaskSkinCellParent->Child(index).Place().World());
  SoundExtension::PlaySound(UiSounds::Choose);
  person->Sparkle(SlotOf(skin), ParticlesManager::Stage::Start, task_.task->Id);
  for (engine::SceneObject* cell : GetTaskSkinCells()) cell->Get<HomeTaskSkinCell>()->CleanFinger();
  if (Teaching::Instance().CurrGuide() == UIGuideType::DressUp) {
    EventManager::Instance().NotifyEvent(EventId::UIGuideEnded, {UIGuideType::DressUp});
  }
}

void ChangeSkinView::Select(const DRSkinList* skin) {
  selected_ = skin;
  for (engine::SceneObject* row : GetTaskSkinCells()) {
    auto& cell = *row->Get<HomeTaskSkinCell>();
    cell.SetSelect(skin && cell.CellData() == skin);
  }
  const bool locked = skin && IAPLockTaskHelper::IsLockItem(skin->Id);
  IapNormalConfirmBtn->SetActive(skin && !locked);
  IapAdDiamondConfirmBtn->SetActive(locked);
}

void ChangeSkinView::AdDiamondConfirmChangeSkinView() {
  if (!open_ || !selected_) return;
  // An ad may have unlocked it since the last update
  if (!IAPLockTaskHelper::IsLockItem(selected_->Id)) return Confirm("ad");
  const auto unlocked = [view = engine::Ref<ChangeSkinView>(*this), skin = selected_](bool withGems) {
    IAPLockTaskHelper::IAPUnlockTaskItem(skin->Id);
    if (view && view->selected_ == skin) view->Confirm(withGems ? "diamond" : "ad");
  };
  IAPTaskUnlockDialogExp3::Open(
      {.CloseAction = unlocked, .Sprite = selected_->SpriteName, .SkinId = selected_->Id, .TaskId = task_.task->Id});
}

void ChangeSkinView::Confirm(const std::string& unlockType) {
  MixAndMatchSkinBaseManager* person = DressUpHelper::CurCharacter();
  if (!open_ || !selected_ || !person) return;
  SlideOut();
  ReportChoice(unlockType);
  SoundExtension::PlaySound(UiSounds::Done);
  const bool soundsWhileDrying = task_.task->DryMachinePrefabID > 0;
  if (!soundsWhileDrying) SoundExtension::PlaySound(task_.task->TaskSound);
  person->ConfirmSkin(task_.task->Id, [view = engine::Ref<ChangeSkinView>(*this), task = task_, isAgain = isAgain_] {
    if (!view || !UIExtension::HasUIForm<IAPTaskUnlockDialogExp3>()) return TaskOnStage::Answer(task, isAgain);
    view->Start(AnswerAfterUnlocking(task, isAgain));
  });
}

void ChangeSkinView::CloseSkinView() {
  if (!open_) return;
  SlideOut();
  if (MixAndMatchSkinBaseManager* person = DressUpHelper::CurCharacter()) person->ResetLastSkins();
  TaskOnStage::SetPanelsHidden(false);
}

void ChangeSkinView::ReportChoice(const std::string& unlockType) const {
  const auto chosen = std::find(task_.skins.begin(), task_.skins.end(), selected_);
  TaskOnStage::ReportFinished(task_, unlockType, selected_->Id, static_cast<int>(chosen - task_.skins.begin()) + 1);
  TLog::Send(TLog::TaskChoice{
      .duration = engine::Format("{0:0.00}", engine::Clock::Instance().GameTime() - openedAt_),
      .three_choice_choose = chosenIndex_ + 1,
      .choice1_clicktimes = taps_[0],
      .choice2_clicktimes = taps_[1],
      .choice3_clicktimes = taps_[2],
      .has_ad_button = !JLAdManager::BlockAds(),
      .high_level_choose = chosenIndex_ == firstLocked_,
      .has_high_level_choice = firstLocked_ >= 0,
      .task_choice_task_id = task_.task->Id,
  });
}

}  // namespace game
