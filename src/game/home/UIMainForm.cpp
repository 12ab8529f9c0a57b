#include "game/home/UIMainForm.h"

#include <utility>

#include "engine/anim/Tween.h"
#include "engine/base/run/Log.h"
#include "engine/scene/Every.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/analytics/events/PageEvents.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/core/LocalText.h"
#include "game/dressup/choice/TaskOnStage.h"
#include "game/dressup/choice/UnchosenTask.h"
#include "game/dressup/effects/ParticlesManager.h"
#include "game/guides/home/MergeUIGuideManager.h"
#include "game/home/pagebar/BottomPageSwitchPanel.h"
#include "game/player/lessons/UIGuideProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/scenes/ProcedureBase.h"
#include "game/scenes/WayToCounter.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/settings/NotificationManager.h"
#include "game/shop/offers/DailyOfferTimer.h"
#include "game/tasks/DressUpManager.h"
#include "game/tasks/dialog/TaskDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/UIManager.h"
#include "game/ui/dialogs/NewUserGuideUI.h"
#include "game/ui/flights/FrontParticles.h"
#include "game/ui/flights/LandingPlace.h"

namespace game {
namespace {

// Returns whether the bar that leads to the other pages is shown below this one.
bool HasPageBar() {
  return ABTestHelper::Instance().PageSwitchExp() >= ABTestHelper::Exp1;
}

void HidePageBar(bool hide) {
  if (auto* bar = UIExtension::GetUIForm<BottomPageSwitchPanel>()) {
    bar->HidePagePanel(hide);
  }
}

// Moves entries that don't fit into a column to a second one beside it.
void Spread(engine::SceneObject& area, engine::SceneObject& more) {
  constexpr int kInFirstColumn = 6;
  std::vector<engine::SceneObject*> entries;
  for (engine::SceneObject* column : {&area, &more}) {
    for (int i = 0; i < column->ChildCount(); ++i) entries.push_back(&column->Child(i));
  }
  int shown = 0;
  bool moves = false;
  for (engine::SceneObject* entry : entries) {
    shown += entry->Active();
    engine::SceneObject& column = shown <= kInFirstColumn ? area : more;
    moves |= entry->Parent() != &column;
    if (!moves) continue;
    entry->SetParent(column, engine::SceneObject::Keep::InParent);
    entry->SetLastSibling();  // everything after it moves too, so the order stays the same
  }
}

void EndGuide(UIGuideType guide) {
  EventManager::Instance().NotifyEvent(EventId::UIGuideEnded, {guide});
}

}  // namespace

UIMainForm* UIMainForm::Find() {
  return UIExtension::GetUIForm<UIMainForm>();
}

void UIMainForm::OnInit(const engine::Value& userData) {
  UIExtension::CloseUIForm(UIFormType::LaunchPage);
  UGuiForm::OnInit(userData);
  engine::Log::Info("#1 Main onInit");
  bottom_ = BottomMainPanel->Place().Anchored();
  panels_.Add(*BottomMainPanel, {0, -110});
  panels_.Add(IAPArea->Object(), {-75, 0});
  panels_.Add(*MoreLeftArea, {-145, 0});
  constexpr engine::Vec2 kAbove{0, 65};
  for (BaseCurrentCell* cell :
       std::initializer_list<BaseCurrentCell*>{Counters_->Level(), Counters_->Power(), Counters_->Coins()}) {
    if (cell) panels_.Add(cell->Object(), kAbove);
  }
  panels_.Add(*LivesArea, kAbove);
  if (DiamondCurrentCell* diamonds = Counters_->Diamonds()) diamonds_.Add(diamonds->Object(), kAbove);
  panels_.Add(*RightArea, {70, 0});
  panels_.Add(*MoreRightArea, {130, 0});
  panels_.Add(*SisterArea, {130, 0});
  DressUpPanels_->Object().SetActive(true);
  DressUpPanels_->onBack = [this] { BackToHome(); };
  DressUpPanels_->onChosen = [this](const DressUpSectionModel& task) { ChangeSkinView_->Open(task, true); };
  ThreeMatchBtn->Object().Add<LandingPlace>(Goal::Items);
  ThreeMatchBtn->Object().Add<BaseCurrentCell>();  // so that dialogs can lift it like a counter
  ParticlesManager::SetTaskBtnPos(TaskBtn->Object());
  if (const LevelCurrentCell* level = Counters_->Level()) ParticlesManager::SetExpPos(level->Object());
  NotificationManager::Instance().OnUIMainFormInit();
  DailyOfferTimer::StartTimer();
}

void UIMainForm::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  engine::Log::Info("#1 Main OnOpen");
  for (const EventId changed : {EventId::WheelOrAdChanged, EventId::BecamePayingCampaignUser,
                                EventId::MergeLevelChanged, EventId::BranchStoryChanged}) {
    AddEventListener(changed, engine::On<&UIMainForm::OnEntriesChanged>(this));
  }
  AddEventListener(EventId::SkinsChanged, engine::On<&UIMainForm::OnSkins>(this));
  constexpr float kPageBar = 84;
  if (HasPageBar()) UIExtension::OpenUIForm<BottomPageSwitchPanel>({}, true);
  panels_.SetRest(*BottomMainPanel, bottom_ + engine::Vec2{0, HasPageBar() ? kPageBar : 0});
  status_ = Home;
  for (const TopBarItem item : kTopBarItems) RemoveHighlightTopBarItem(item);
  DressUpPanels_->Panels().Hide(false);
  panels_.Show(false);
  diamonds_.Show(false);
  TaskBtn->ShowProgress();
  RefreshPage();
  Start(engine::Every(1, [this] { RefreshEntries(); }));
  if (ProcedureBase::Arrival().showsTasks) TaskDialog::Open("MergeScene");  // everything else waits until it closes
  greeting_.Begin();
  TLog::MainPageEnter();
  TLog::ThinkingShowPageMain();
  if (!ProxyManager::Get<UIGuideProxy>()->Model().IsFinishWheel && MergeUIGuideManager::IsInGuide(UIGuideType::Wheel)) {
    EventManager::Instance().NotifyEvent(EventId::UIGuideStarted, {UIGuideType::Wheel, 1});
  }
}

void UIMainForm::OnClose(bool isShutdown, const engine::Value& userData) {
  UGuiForm::OnClose(isShutdown, userData);
  UIExtension::CloseUIForm<BottomPageSwitchPanel>();
  if (status_ == DressUp) DressUpPanels_->End();
}

// ---- what is shown

BaseCurrentCell* UIMainForm::CellOf(TopBarItem item) const {
  switch (item) {
    case TopBarItem::Energy:
      return Counters_->Power();
    case TopBarItem::Lives:
      return LiveCurrentCell_.Get();
    case TopBarItem::Diamonds:
      return Counters_->Diamonds();
    case TopBarItem::Coins:
      return Counters_->Coins();
    case TopBarItem::Merge:
      return ThreeMatchBtn->Object().Get<BaseCurrentCell>();
    case TopBarItem::Level:
      return Counters_->Level();
    case TopBarItem::Shop:
      return ShopCurrentCell_.Get();
  }
  return nullptr;
}

void UIMainForm::RefreshEntries() {
  for (EntryIcon* icon : Object().GetBelow<EntryIcon>(engine::SceneObject::Hidden::Include)) {
    icon->CheckAndResetStatus();
  }
  Spread(IAPArea->Object(), *MoreLeftArea);
  Spread(*RightArea, *MoreRightArea);
  CentrePlaces();
  DressUpBtn->RefreshUI();
}

void UIMainForm::CentrePlaces() {
  constexpr float kSeconds = 0.3f;
  const bool isWhole = WardrobeBtn->Object().Active();
  if (std::exchange(isArcWhole_, isWhole) == isWhole) return;
  // Without the wardrobe, each place stands half way to where the one on its left would be
  engine::Vec2 left = WardrobeBtn->Object().Place().Anchored();
  for (engine::SceneObject* place :
       {&StoreEntrance->Object(), &DressUpBtn->Object(), &CollectionBtn->Object(), &ShopCurrentCell_->Object()}) {
    const engine::Vec2 now = place->Place().Anchored(), usual = isWhole ? now * 2 - left : now;
    if (isWhole) {
      engine::Tween(*place).Anchored(usual, kSeconds).Ease(engine::Ease::OutCubic);
    } else {
      place->Place().SetAnchored((usual + left) / 2);
    }
    left = usual;
  }
}

void UIMainForm::ShowPanels(std::function<void()> done) {
  Panels().Show(true, std::move(done));
  HidePageBar(status_ != Home);
  if (status_ != Home) return DressUpPanels_->AimCamera();
  diamonds_.Show(true);
  RefreshPage();
}

void UIMainForm::HidePanels(std::function<void()> done) {
  HidePageBar(true);
  diamonds_.Hide(true);
  Panels().Hide(true, std::move(done));
}

void UIMainForm::RefreshPage() {
  RefreshEntries();
  IAPArea->Refresh();
  CheckTaskArrow();
}

void UIMainForm::ShowWardrobeBtn(const engine::SceneObject& from) {
  RefreshEntries();
  constexpr float kSeconds = 1;
  const engine::Vec2 start = from.Place().World(), end = WardrobeBtn->Object().Place().World();
  FrontParticles::Fly({start, end, FrontParticles::kAbovePages, 0, (end - start).Length() / kSeconds}, {});
  TLog::WardrobeButtonShow();
}

void UIMainForm::CheckTaskArrow() {
  const bool toLookAt =
      NewUserGuideUI::IsAt(NewUserGuideUI::Completed) && StoryLineManager::Instance().IsFirstChapter();
  TaskBtn->ShowArrow(toLookAt);
  TLog::TodoEntrance("show", toLookAt ? "guide" : "general");
}

// ---- tasks

void UIMainForm::ClickTaskBtn() {
  EndGuide(UIGuideType::MainForce);
  ShowTaskDialog();
}

void UIMainForm::ShowTaskDialog() {
  NewUserGuideUI::CloseGuide(NewUserGuideUI::Task1);
  if (User().Model().CoinCount >= NewUserGuideUI::PriceOfSecondTask) NewUserGuideUI::CloseGuide(NewUserGuideUI::Task2);
  NewUserGuideUI::CloseGuide(NewUserGuideUI::WilleyOfficeTask1_1);
  const char* page = status_ == Home ? "home_page" : TabBarSelectIndex() == 0 ? "clothing_page" : "makeup_page";
  TaskDialog::Open(page);
  TLog::TodoEntrance("click", TaskBtn->HasArrow() ? "guide" : "general");
}

void UIMainForm::RouteToSkinView(const DressUpSectionModel& task) {
  TaskOnStage::Route(task, *ChangeSkinView_);
}

bool UIMainForm::ShowUnchosenTask() {
  const auto task = FindUnchosenTask();
  if (task) RouteToSkinView(*task);
  return task.has_value();
}

void UIMainForm::UpdateTaskProgress() {
  DressUpManager::Instance().CheckNeedSwitchTaskList(false);
  TaskBtn->GrowProgress();
}

void UIMainForm::UpdateExpProgress(std::function<void()> call) {
  Counters_->Level()->FinishTaskUpdateProcess(std::move(call));
}

void UIMainForm::ClickDressUpBtn() {
  constexpr auto kCompleteTasks = "1000054";
  if (!DressUpPanels::HasUnlockedTask()) return UIManager::Toast(LocalText(kCompleteTasks));
  HidePanels([this] { DressUpPanels_->Panels().Show(true); });
  status_ = DressUp;
  DressUpPanels_->Begin();
}

void UIMainForm::BackToHome() {
  HidePanels([this] { ShowPanels(); });
  status_ = Home;
  DressUpPanels_->End();
}

// ---- to the counter

void UIMainForm::ClickThreeMatchBtn() {
  if (SceneTransition::Instance().IsLoading()) return;
  EndGuide(UIGuideType::MainForce);
  GoToCounter();
  JLAdManager::UpdateAdBlock();
  TLog::MergePageShow("home_page", 0);
  TLog::ThinkingShowPageMerge();
}

}  // namespace game
