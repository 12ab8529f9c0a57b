#include "game/guides/MergeGuideManager.h"

#include <algorithm>
#include <utility>

#include "engine/anim/ContentFile.h"
#include "engine/input/Input.h"
#include "engine/scene/Timers.h"
#include "engine/scene/World.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/analytics/install/UserLTManager.h"
#include "game/core/LocalText.h"
#include "game/guides/home/MergeUIGuideManager.h"
#include "game/guides/overlay/MergeGameGuideUI.h"
#include "game/merge/board/BoardHooks.h"
#include "game/orders/bar/MergeOrderUI.h"
#include "game/player/lessons/GuideFlags.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/rewards/Flight.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/widgets/Reach.h"

namespace game {
namespace {

// Guests from our other game read about their mission before any lesson.
bool IsMissionShown() {
  return UIExtension::HasUIForm(UIFormType::WD2MergeDialog);
}

GuideBook ReadGuides() {
  GuideBook book;
  engine::ReadContent("guides/counter.json", [&](const engine::Json& json) { engine::JsonReader().Read(json, book); });
  return book;
}

void FinishChain(std::string_view name) {
  for (const GuideChain& chain : ReadGuides().chains) {
    if (chain.name != name) continue;
    for (const GuideStep& step : chain.steps) GuideFlags::SetGuideIsFinished(step.key);
  }
}

}  // namespace

bool MergeGuideManager::IsInGuide() {
  return MergeUIGuideManager::CurrGuide() != UIGuideType::None || (instance_ && instance_->current_);
}

std::string MergeGuideManager::GetCurGuideName() {
  return instance_ && instance_->current_ ? instance_->current_->GuideKey() : "";
}

// ---- what can bring up a step

void MergeGuideManager::Begin(MergeUI& board, MergeBottomUI& bar) {
  stage_ = std::make_unique<GuideStage>(GuideStage{Object(), board, bar});
  board.Chosen.Add(engine::On<&MergeGuideManager::OnChosen>(this));
  MakeSteps();
}

void MergeGuideManager::MakeSteps() {
  for (const GuideChain& guide : ReadGuides().chains) {
    if (UserLTManager::GetActivateVersionInt() < guide.since) continue;
    Chain& chain = chains_.emplace_back(Chain{guide.name, {}});
    for (const GuideStep& step : guide.steps) {
      if (auto made = MakeGuideStep(step, *stage_)) chain.steps.push_back(std::move(made));
    }
  }
}

void MergeGuideManager::OnEnabled() {
  instance_ = this;
  BoardHooks::Instance().GuideMayContinue.Add(engine::On<&MergeGuideManager::ScheduleNextGuide>(this));
  BoardHooks::Instance().BoardIsFull.Add(engine::On<&MergeGuideManager::OnBoardIsFull>(this));
  EventManager::Instance().AddEventListener(EventId::FormOpened, engine::On<&MergeGuideManager::OnFormOpened>(this));
  EventManager::Instance().AddEventListener(EventId::FormClosed, engine::On<&MergeGuideManager::OnFormClosed>(this));
}

void MergeGuideManager::OnDisabled() {
  HideCurrentGuide();
  EventManager::Instance().RemoveEventListener(EventId::FormClosed, engine::On<&MergeGuideManager::OnFormClosed>(this));
  EventManager::Instance().RemoveEventListener(EventId::FormOpened, engine::On<&MergeGuideManager::OnFormOpened>(this));
  BoardHooks::Instance().BoardIsFull.Remove(engine::On<&MergeGuideManager::OnBoardIsFull>(this));
  BoardHooks::Instance().GuideMayContinue.Remove(engine::On<&MergeGuideManager::ScheduleNextGuide>(this));
}

void MergeGuideManager::TryAgain(double seconds) {
  if (std::exchange(isScheduled_, true)) return;
  engine::Timers::Instance().After(Object(), seconds, [this] {
    isScheduled_ = false;
    NextGuide();
  });
}

void MergeGuideManager::OnBoardIsFull() {
  stage_->boardWasFull = true;
  ScheduleNextGuide();
}

void MergeGuideManager::OnFormClosed(engine::Args& args) {
  if (args.Get<int>(0) == UIFormType::MergeGameGuideUI) HideCurrentGuide();
  ScheduleNextGuide();
}

// ---- choosing the next step

bool MergeGuideManager::NextGuide() {
  if (current_ || GuideFlags::IsBlocked() || IsMissionShown()) return false;
  // The mask must not open under a finger that drags an item, nor over a guest who is being served or is just paying
  const auto* guests = engine::World::Instance().FindByClass<MergeOrderUI>();
  const bool isServed = guests && guests->IsInDelayRefresh();
  const bool pays = Flight::Shown(Counter::Coins) != User().Model().CoinCount;
  if (engine::Input::Instance().Held() || isServed || pays) {
    ScheduleNextGuide();
    return false;
  }
  return ContinueGuide() || BeginAnotherGuide();
}

bool MergeGuideManager::ContinueGuide() {
  for (const Chain& chain : chains_) {
    auto step =
        std::find_if(chain.steps.begin(), chain.steps.end(), [this](const auto& one) { return one.get() == last_; });
    if (step == chain.steps.end() || ++step == chain.steps.end()) continue;
    if (!GuideFlags::CheckIfGuideFinished((*step)->GuideKey()) && TryShow(**step)) return true;
  }
  return false;
}

// The first step that is left decides for its whole guide.
bool MergeGuideManager::BeginAnotherGuide() {
  for (const Chain& chain : chains_) {
    const auto next = std::find_if(chain.steps.begin(), chain.steps.end(), [](const auto& step) {
      return step->Step().isValid && !GuideFlags::CheckIfGuideFinished(step->GuideKey());
    });
    if (next != chain.steps.end() && TryShow(**next)) return true;
  }
  return false;
}

bool MergeGuideManager::TryShow(MergeGuideBase& step) {
  constexpr double kUntilDialogsHaveClosed = 0.1;
  if (!step.GuideShouldShow()) return false;
  BringIntoView(step.GuideTargets());
  if (step.GuideTargets().empty() || IsInReach(step.GuideTargets())) {
    Show(step);
    return true;
  }
  TryAgain(kUntilDialogsHaveClosed);
  return false;
}

// ---- showing a step

void MergeGuideManager::Show(MergeGuideBase& step) {
  current_ = &step;
  stage_->board.StartGuideOn({});
  step.PrepareGuideTargets();
  const GuideStep& row = step.Step();
  const std::vector<float>& hand = row.HandOffset;
  const MergeGameGuideData data{.GuideTextPos = row.TextPlace().value_or(MergeGameGuidePos::Auto),
                                .GuideTextPosOffsetY = static_cast<float>(row.GuideTextOffsetY),
                                .HandOffset = hand.size() == 2 ? engine::Vec2{hand[0], hand[1]} : engine::Vec2(),
                                .guideTargets = step.GuideTargets(),
                                .handAction = row.HandAction().value_or(MergeGameGuideHandAction::None),
                                .guideMessage = row.text > 0 ? LocalText(row.text) : "",
                                .skip = row.CanSkip,
                                .clickOffset = step.GetClickOffset(),
                                .delay = row.Delay,
                                .endsWithAnyTouch = step.EndsWithAnyTouch()};
  UIExtension::OpenUIForm<MergeGameGuideUI>(std::make_shared<MergeGameGuideData>(data), true);
}

void MergeGuideManager::OnFrame(float) {
  const auto* shown = current_ ? UIExtension::GetUIForm<MergeGameGuideUI>() : nullptr;
  if (!shown || !shown->Showing()) return;
  const bool isRead = current_->EndsWithAnyTouch();
  if ((isRead && shown->WasTouched()) || current_->CheckGuideFinished()) return Finish();
  if (!isRead && !IsInReach(current_->GuideTargets())) HideCurrentGuide();
}

void MergeGuideManager::Finish() {
  GuideFlags::SetGuideIsFinished(current_->GuideKey());
  TLog::NoviceLevel1(current_->GuideKey());
  last_ = current_;
  HideCurrentGuide();
  ScheduleNextGuide();
}

void MergeGuideManager::HideCurrentGuide() {
  MergeGuideBase* step = std::exchange(current_, nullptr);
  if (!step) return;
  step->EndGuide();
  stage_->board.EndGuide();
  UIExtension::CloseUIForm<MergeGameGuideUI>();
}

void MergeGuideManager::SkipCurrentGuide() {
  if (!current_) return;
  last_ = current_;
  HideCurrentGuide();
  for (const Chain& chain : chains_) {
    const bool isIn =
        std::any_of(chain.steps.begin(), chain.steps.end(), [this](const auto& step) { return step.get() == last_; });
    if (!isIn) continue;
    for (const auto& step : chain.steps) {
      GuideFlags::SetGuideIsFinished(step->GuideKey());
      TLog::NoviceLevel1(step->GuideKey());
    }
  }
  ScheduleNextGuide();
}

void MergeGuideManager::ResetAllGuides(std::string_view name) {
  for (const GuideChain& chain : ReadGuides().chains) {
    if (!name.empty() && name != chain.name) continue;
    for (const GuideStep& step : chain.steps) GuideFlags::SetGuideIsFinished(step.key, false);
  }
  if (!instance_) return;
  instance_->last_ = nullptr;
  instance_->HideCurrentGuide();
  instance_->ScheduleNextGuide();
}

// ---- what the player has learned

bool MergeGuideManager::CheckSplitItemGuideComplete() {
  return GuideFlags::CheckIfGuideFinished("SplitItemFirstSelectGuide");
}

bool MergeGuideManager::CheckCoinMatchGuideComplete() {
  return GuideFlags::CheckIfGuideFinished("CoinMatchGuide_S4");
}

bool MergeGuideManager::CheckBubbleGuideComplete() {
  return GuideFlags::CheckIfGuideFinished("BubbleCDGuide");
}

bool MergeGuideManager::CheckStorageGuideComplete() {
  return GuideFlags::CheckIfGuideFinished("MergeStorageSlideGuide");
}

bool MergeGuideManager::CheckEnergyChestGuide() {
  return GuideFlags::CheckIfGuideFinished("EnergyCheastGuide_S2");
}

void MergeGuideManager::FinishedBubbleGuide() {
  FinishChain("BubbleGuide");
}

void MergeGuideManager::FinishedEnergyChestGuide() {
  FinishChain("EnergyCheastGuide");
}

}  // namespace game
