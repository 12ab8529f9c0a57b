#include "game/guides/home/MergeUIGuideManager.h"

#include <memory>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/scene/Every.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/core/LocalText.h"
#include "game/guides/home/MergeUIGuideUI.h"
#include "game/guides/overlay/MergeGameGuideUI.h"
#include "game/player/lessons/GuideFlags.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/widgets/CommonRewardTip.h"
#include "game/ui/widgets/Reach.h"

namespace game {
namespace {

constexpr float kUpdateSeconds = 0.1f;

}  // namespace

UIGuideType MergeUIGuideManager::CurrGuide() {
  const UIGuideStep* step = Instance().step_;
  return step ? step->guide : UIGuideType::None;
}

void MergeUIGuideManager::Init() {
  EventManager::Instance().AddEventListener(EventId::UIGuideStarted, engine::On<&MergeUIGuideManager::OnStarted>(this));
  EventManager::Instance().AddEventListener(EventId::UIGuideEnded, engine::On<&MergeUIGuideManager::OnEnded>(this));
  Start(engine::Every(kUpdateSeconds, [this] { Update(); }));
}

// ---- guides that a screen begins and ends

void MergeUIGuideManager::OnStarted(engine::Args& args) {
  const auto guide = args.Get(0, UIGuideType::None);
  if (GuideFlags::IsBlocked() || guide < CurrGuide()) return;
  if (const UIGuideStep* step = UIGuideSteps::Find(guide, args.Get(1, 0))) return Begin(*step);
  engine::Log::Error(engine::Format("guide {0} has no step {1}", static_cast<int>(guide), args.Get(1, 0)));
}

void MergeUIGuideManager::OnEnded(engine::Args& args) {
  if (step_ && args.Get(0, UIGuideType::None) >= step_->guide) Finish();
}

// ---- the current step

void MergeUIGuideManager::Update() {
  const UIGuideStep* due = GuideFlags::IsBlocked() ? nullptr : UIGuideSteps::FindDue();
  if (due && due != step_ && due->guide >= CurrGuide()) Begin(*due);
  if (!step_) return;
  if (IsOver()) return Stop();
  const bool isShown = UIExtension::HasUIForm(Overlay());
  tappableSeconds_ = CanShow(isShown) ? tappableSeconds_ + kUpdateSeconds : 0;
  const bool mayShow = tappableSeconds_ >= step_->pause;
  if (mayShow && !isShown) Show();
  if (!mayShow && isShown) UIExtension::CloseUIForm(Overlay());
}

// Doesn't interrupt a player who is reading a tip. A text that is only read may cover its own target.
bool MergeUIGuideManager::CanShow(bool isShown) const {
  if (isShown && step_->onRead) return true;
  return IsInReach(targets_) && (isShown || !CommonRewardTip::IsShown());
}

void MergeUIGuideManager::Begin(const UIGuideStep& step) {
  Stop();
  targets_ = step.Find();
  if (!targets_.empty()) step_ = &step;
}

bool MergeUIGuideManager::IsOver() const {
  const bool hasMoved = step_->isDue && step_->Find() != targets_;  // it begins again at the new place
  if (hasMoved || (step_->isDue && !step_->isDue())) return true;
  const bool isThere = targets_.front() && targets_.front()->ActiveInTree();
  const bool isOnTheWay = step_->goesOnAtHome && !UIExtension::HasUIForm(UIFormType::UIMainForm);
  return !isThere && !isOnTheWay;
}

void MergeUIGuideManager::Finish() {
  if (step_->remember) step_->remember();
  Stop();
}

void MergeUIGuideManager::Stop() {
  if (step_) UIExtension::CloseUIForm(Overlay());
  step_ = nullptr;
  tappableSeconds_ = 0;
}

int MergeUIGuideManager::Overlay() const {
  return step_->isLesson ? UIFormType::MergeGameGuideUI : UIFormType::MergeUIGuideUI;
}

void MergeUIGuideManager::Show() {
  if (*step_->record) TLog::NoviceLevel1(step_->record);
  const std::string line = step_->text > 0 ? LocalText(step_->text) : "";
  if (step_->isLesson) {
    const bool isDragged = targets_.size() > 1 && !step_->onRead;
    const MergeGameGuideData data{.guideTargets = targets_,
                                  .guideMessage = line,
                                  .onSkip = [this] { Finish(); },
                                  .eitherWay = isDragged,
                                  .onRead = step_->onRead};
    UIExtension::OpenUIForm(Overlay(), std::make_shared<MergeGameGuideData>(data));
  } else {
    UIExtension::OpenUIForm(Overlay(), std::make_shared<MergeUIGuideData>(MergeUIGuideData{targets_, line}));
  }
}

}  // namespace game
