#include "game/events/board/EventBoardDialog.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/anim/Tweens.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/events/calendar/ActivityManager.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/screens/IdleHint.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/scenes/WayToCounter.h"
#include "game/ui/AtCounter.h"
#include "game/ui/UIExtension.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {
namespace {

constexpr auto kGuideRewardButton = "guideRewardButton";

}  // namespace

// MergeUI needs its board before it wakes up.
void EventBoardDialog::OnCreated() {
  MergeUI_->ResetMergeGame(*board_);
  badge_ = PileBadge->Place().Width();
  board_->HasEarned.Add(engine::On<&EventBoardDialog::OnEarned>(this));
  Object().Add<IdleHint>(*MergeUI_);
}

void EventBoardDialog::BeforeScaleAnimation(const engine::Value&) {
  shownRun_ = Event().GetRunId();
  if (engine::SceneObject* button = Object().FindInChildren(kGuideRewardButton)) button->SetActive(false);
  MergeUI_->ResetMergeGame(*board_);
  AddEventListener(Event().Kind().changed, engine::On<&EventBoardDialog::OnEventChanged>(this));
  CountDownText->Follow([this] { return ActivityManager::Instance().SecondsLeft(Event().ActivityName()); });
  RewardView->Hide();
  RefreshCurItemInfo();
  RefreshProgress(false);
  SetOpenAnimationCall([] { BoardHooks::Instance().GuideMayContinue(); });
}

// Each run has a board of its own, so the screen changes with it.
void EventBoardDialog::OnEventChanged(engine::Args&) {
  if (std::exchange(shownRun_, Event().GetRunId()) != Event().GetRunId()) MergeUI_->ResetMergeGame(*board_);
  RefreshCurItemInfo();
}

// ---- for lessons

engine::SceneObject& EventBoardDialog::GuideForceShowGoButton() const {
  ChessInPackRoot->SetActive(false);
  GoButton->SetActive(true);
  return *GoButton;
}

engine::SceneObject& EventBoardDialog::GuideRewardButton() const {
  engine::SceneObject& button = *Object().FindInChildren(kGuideRewardButton);
  button.SetActive(true);
  UIExtension::AddClickListener(engine::RequirePart<engine::Button>(button), [&button] { button.SetActive(false); });
  return button;
}

CommonRewardTip& EventBoardDialog::ShowRewardTip(int index) const {
  return CommonRewardTip::Add(Prizes()[index]->Object(), "", Event().GetFeedLvRewardDatas(index),
                              CommonRewardTip::kUntilTap);
}

engine::Value EventBoardDialog::SampleOf(BoardEvent& event, int level) {
  constexpr int kLevels[] = {1, 2, 0, 4, 0, 0, 2, 3, 0, 1, 5, 0, 1, 1, 0, 0, 4, 0, 6, 2, 3, 0, 2, 0, 0};
  const BoardEventKind& kind = event.Kind();
  BoardEventModel& model = event.Model();
  model.ActivityStageState = {{ActivityStageType::Running, 1}, {ActivityStageType::RunningFirst, 2}};
  model.curLevel = level;
  for (size_t i = 0; i < model.items.size(); ++i) {
    model.items[i].itemStatus =
        kLevels[i] == 0 ? NoItem() : MakeItem(kind.itemType, kLevels[i], kind.merged, TDGetSourceKey::Activity);
  }
  event.Changed();
  return {};
}

// ---- below the board

void EventBoardDialog::RefreshCurItemInfo() {
  constexpr float kPadding = 14;
  const std::vector<CatFoodRewardItemData>& pile = Event().Model().storedItems;
  const bool mayGo = pile.empty() && Event().CanGetItem() && !AtCounter::Instance().IsOpen();
  ChessInPackRoot->SetActive(!pile.empty());
  GoButton->SetActive(mayGo);
  Hint->Object().SetActive(pile.empty() && Event().CanGetItem() && !mayGo);
  AllDone->SetActive(pile.empty() && Event().IsFinished());
  if (pile.empty()) return;
  AlreadyGetItemIcon->SetSprite(GetItemUISprite(pile.back().configId));
  AlreadyGetItemNum->SetText(engine::ToText(pile.size()));
  PileBadge->Place().SetWidth(std::max(badge_, AlreadyGetItemNum->PreferredSize(0).x + kPadding));
}

void EventBoardDialog::OnAlreadyGetItemClick() {
  if (!board_->IsHadEmptySlot()) return MergeUI_->ShowBoardIsFull();
  filling_.Stop();
  filling_ = Start(FillFullEmptyCell());
}

engine::Routine EventBoardDialog::FillFullEmptyCell() {
  constexpr float kTotalSeconds = 0.3f;
  const float each = kTotalSeconds / static_cast<float>(board_->FindEmptySlots().size());
  while (board_->TakeFromPile()) {
    MergeUI_->Refresh(&AlreadyGetItemIcon->Object());
    co_await engine::Seconds(each);
  }
}

bool EventBoardDialog::HasCounter(bool (PassingCounter::*isIt)() const) const {
  const PassingCounter* const counters[] = {EnergyCell.Get(), CoinCell.Get(), DiamondCell.Get()};
  return std::any_of(std::begin(counters), std::end(counters), [=](const auto* one) { return (one->*isIt)(); });
}

bool EventBoardDialog::CanNotChangeUi() const {
  return HasCounter(&PassingCounter::IsShown);
}

void EventBoardDialog::ClickClose() {
  if (!CanNotChangeUi()) Close();
}

void EventBoardDialog::OnGoButtonClick() {
  if (CanNotChangeUi()) return;
  Close();
  if (!AtCounter::Instance().IsOpen()) GoToCounter();  // a lesson may show this button there, too
}

// ---- prizes

void EventBoardDialog::RefreshProgress(bool celebrates) {
  engine::Tweens::Kill(*ProgressBar_);
  engine::Tween(*ProgressBar_).Fill(Event().GetFeedExpProgress(), kBarSeconds);
  const std::vector<BoardEvent::PrizeState> states = Event().GetFeedLvRewardState();
  const std::vector<EventPrize*> prizes = Prizes();
  for (size_t i = 0; i < std::min(states.size(), prizes.size()); ++i) prizes[i]->UpdateView(states[i], celebrates);
}

void EventBoardDialog::OnLvRewardBtnClick(int index) {
  constexpr float kTipSeconds = 3;
  const auto prize = Event().TryReceiveFeedLvReward(index);
  if (!prize) {
    using Money = CommonRewardTip::Money;
    const bool isForCats = Event().Kind().itemType == MergeItemType::CatFood;
    return CommonRewardTip::Show(Prizes()[index]->Object(), "", Event().GetFeedLvRewardDatas(index), kTipSeconds,
                                 isForCats ? Money::ByAmount : Money::Plain);
  }
  RewardDialog::Open(*prize);
  RefreshProgress(true);
  RefreshCurItemInfo();
  OnReceived(index);
}

void EventBoardDialog::ShowPayment(const engine::SceneObject& from, const EventBoard::Earned& earned) const {
  for (const auto& [reward, flight] : earned.money) {
    TrailEffectUI::FlyReward(reward, &from, flight, {.size = 28, .scatter = 150, .seconds = 0.8f});
  }
  for (const std::string& configId : earned.piled) {
    MergeItemAnimation::SplitAndFly(&from, RewardHelper::GetRewardSpriteIcon(configId), ChessInPackRoot.Get(),
                                    {.sum = 1, .size = 86, .scatter = 5, .seconds = 0.8f});
  }
}

void EventBoardDialog::Congratulate() const {
  UIExtension::OpenUIForm(Event().Kind().startForm, EventMessage::WellDone);
}

}  // namespace game
