#include "game/guides/MergeGuideManager.h"

#include <algorithm>
#include <utility>

#include "engine/anim/ContentFile.h"
#include "engine/base/run/Clock.h"
#include "engine/input/Input.h"
#include "engine/scene/Timers.h"
#include "engine/scene/World.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/analytics/install/UserLTManager.h"
#include "game/core/LocalText.h"
#include "game/guides/home/MergeUIGuideManager.h"
#include "game/guides/overlay/MergeGameGuideUI.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/screens/IdleHint.h"
#include "game/orders/bar/MergeOrderUI.h"
#include "game/player/lessons/GuideFlags.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/flights/FlightLayer.h"
#include "game/ui/widgets/CommonRewardTip.h"
#include "game/ui/widgets/Reach.h"

namespace game {
namespace {

// Guests from our other game read about their mission before any lesson.
bool IsMissionShown() {
  return UIExtension::HasUIForm(UIFormType::WD2MergeDialog);
}

bool IsInReach(const MergeGuideBase& step) {
  return step.IsTextOnly() || game::IsInReach(step.GuideTargets());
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
  ReadGuides();
}

void MergeGuideManager::ReadGuides() {
  GuideBook book;
  engine::ReadContent("guides/counter.json", [&](const engine::Json& json) { engine::JsonReader().Read(json, book); });
  for (const GuideChain& guide : book.chains) {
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

void MergeGuideManager::ScheduleNextGuide() {
  constexpr double kDelay = 0.3;
  if (std::exchange(isScheduled_, true)) return;
  engine::Timers::Instance().After(Object(), kDelay, [this] {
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
  // Wait while the player is touching the screen, a guest is being served, a payment is flying or a tip is open
  const auto* guests = engine::World::Instance().FindByClass<MergeOrderUI>();
  const bool isServing = guests && guests->IsInDelayRefresh();
  if (engine::Input::Instance().Held() || isServing || ArePicturesFlying() || CommonRewardTip::IsShown()) {
    ScheduleNextGuide();
    return false;
  }
  return !current_ && !GuideFlags::IsBlocked() && !IsMissionShown() && (ContinueGuide() || BeginAnotherGuide());
}

bool MergeGuideManager::ContinueGuide() {
  for (const Chain& chain : chains_) {
    auto step =
        std::find_if(chain.steps.begin(), chain.steps.end(), [this](const auto& one) { return one.get() == last_; });
    if (step == chain.steps.end() || ++step == chain.steps.end()) continue;
    if (!GuideFlags::IsFinished((*step)->GuideKey()) && TryShow(**step)) return true;
  }
  return false;
}

// Leaves a pause between two guides. A guide can only begin with its first unfinished step.
bool MergeGuideManager::BeginAnotherGuide() {
  if (engine::Clock::Instance().RealTime() < pauseEnds_) {
    ScheduleNextGuide();
    return false;
  }
  for (const Chain& chain : chains_) {
    const auto next = std::find_if(chain.steps.begin(), chain.steps.end(), [](const auto& step) {
      if (GuideFlags::IsFinished(step->GuideKey())) return false;
      if (step->IsObsolete()) GuideFlags::SetFinished(step->GuideKey());
      return !step->Step().follows && !step->IsObsolete();
    });
    if (next != chain.steps.end() && TryShow(**next)) return true;
  }
  return false;
}

bool MergeGuideManager::TryShow(MergeGuideBase& step) {
  if (!step.GuideShouldShow()) return false;
  BringIntoView(step.GuideTargets());
  if (IsInReach(step)) {
    Show(step);
    return true;
  }
  ScheduleNextGuide();
  return false;
}

// ---- showing a step

void MergeGuideManager::Show(MergeGuideBase& step) {
  current_ = &step;
  if (auto* hint = Object().Get<IdleHint>()) hint->Stop();
  stage_->board.StartGuideOn({});
  step.PrepareGuideTargets();
  const GuideStep& row = step.Step();
  MergeGameGuideData data{.guideTargets = step.GuideTargets(),
                          .guideMessage = row.text > 0 ? LocalText(row.text) : "",
                          .onSkip = [this] { SkipCurrentGuide(); },
                          .delay = row.delay,
                          .below = row.below,
                          .eitherWay = step.GoesEitherWay()};
  if (step.IsTextOnly()) data.onRead = [this] { Finish(); };
  UIExtension::OpenUIForm<MergeGameGuideUI>(std::make_shared<MergeGameGuideData>(std::move(data)), true);
}

void MergeGuideManager::OnFrame(float) {
  const auto* shown = current_ ? UIExtension::GetUIForm<MergeGameGuideUI>() : nullptr;
  if (!shown || !shown->Showing()) return;
  if (current_->CheckGuideFinished()) return Finish();
  if (!IsInReach(*current_)) HideCurrentGuide();
}

void MergeGuideManager::Finish() {
  GuideFlags::SetFinished(current_->GuideKey());
  TLog::NoviceLevel1(current_->GuideKey());
  EndCurrentGuide();
}

void MergeGuideManager::EndCurrentGuide() {
  constexpr double kPauseBetweenGuides = 5;
  last_ = current_;
  pauseEnds_ = engine::Clock::Instance().RealTime() + kPauseBetweenGuides;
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
  EndCurrentGuide();
  for (const Chain& chain : chains_) {
    const bool isIn =
        std::any_of(chain.steps.begin(), chain.steps.end(), [this](const auto& step) { return step.get() == last_; });
    if (!isIn) continue;
    for (const auto& step : chain.steps) {
      GuideFlags::SetFinished(step->GuideKey());
      TLog::NoviceLevel1(step->GuideKey());
    }
  }
}

void MergeGuideManager::ResetAllGuides(std::string_view name) {
  for (const Chain& chain : chains_) {
    for (const auto& step : chain.steps) {
      if (name.empty() || name == chain.name) GuideFlags::SetFinished(step->GuideKey(), false);
    }
  }
  last_ = nullptr;
  pauseEnds_ = 0;
  HideCurrentGuide();
  ScheduleNextGuide();
}

}  // namespace game
