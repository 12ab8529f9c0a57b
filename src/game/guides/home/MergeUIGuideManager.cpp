#include "game/guides/home/MergeUIGuideManager.h"

#include <memory>
#include <utility>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/scene/Every.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/core/LocalText.h"
#include "game/guides/home/MergeUIMainForceGuide.h"
#include "game/player/lessons/GuideFlags.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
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
  MergeUIMainForceGuide::Instance().Init();
  EventManager::Instance().AddEventListener(EventId::UIGuideStarted,
                                            engine::On<&MergeUIGuideManager::StartGuide>(this));
  EventManager::Instance().AddEventListener(EventId::UIGuideEnded, engine::On<&MergeUIGuideManager::EndGuide>(this));
  Start(engine::Every(kUpdateSeconds, [this] { Update(); }));
}

// ---- guides that a screen begins and ends

void MergeUIGuideManager::StartGuide(engine::Args& args) {
  const auto guide = args.Get(0, UIGuideType::None);
  if (GuideFlags::IsBlocked() || guide == UIGuideType::None || guide < CurrGuide()) return;
  if (const UIGuideStep* step = UIGuideSteps::Find(guide, args.Get(1, 0))) return Begin(*step);
  engine::Log::Error(engine::Format("guide {0} has no step {1}", static_cast<int>(guide), args.Get(1, 0)));
}

// The first guide moves on even if it has nothing to show at the moment.
void MergeUIGuideManager::EndGuide(engine::Args& args) {
  const auto guide = args.Get(0, UIGuideType::None);
  const bool isHidden = !step_ || step_->guide < UIGuideType::MainForce;
  if (step_ && guide >= step_->guide) Finish();
  if (isHidden && guide == UIGuideType::MainForce) MergeUIMainForceGuide::Instance().EndGuide();
}

// ---- the current step

void MergeUIGuideManager::Update() {
  const UIGuideStep* due = GuideFlags::IsBlocked() ? nullptr : UIGuideSteps::FindDue();
  if (due && due != step_ && due->guide >= CurrGuide()) Begin(*due);
  if (!step_) return;
  if (IsOver()) return Stop();
  const bool isShown = UIExtension::HasUIForm(UIFormType::MergeUIGuideUI);
  tappableSeconds_ = IsInReach(targets_) ? tappableSeconds_ + kUpdateSeconds : 0;
  const bool mayShow = tappableSeconds_ > step_->pause;
  if (mayShow && !isShown) Show();
  if (!mayShow && isShown) UIExtension::CloseUIForm(UIFormType::MergeUIGuideUI);
}

void MergeUIGuideManager::Begin(const UIGuideStep& step) {
  Stop();
  if (step.begin) step.begin();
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
  const auto remember = step_->remember;
  Stop();
  if (remember) remember();
}

void MergeUIGuideManager::Stop() {
  const UIGuideStep* step = std::exchange(step_, nullptr);
  if (step) UIExtension::CloseUIForm(UIFormType::MergeUIGuideUI);
  if (step && step->end) step->end();
  tappableSeconds_ = 0;
}

void MergeUIGuideManager::Show() {
  if (*step_->record) TLog::NoviceLevel1(step_->record);
  const UIGuideLook& look = step_->look;
  const MergeUIGuideData data{.aniType = look.aniType,
                              .guideType = look.guideType,
                              .guideTarget = targets_,
                              .fingerTarget = step_->FindFingers(),
                              .offsetPos = look.offsetPos,
                              .eulerAngle = look.eulerAngle,
                              .guideMessage = step_->text > 0 ? LocalText(step_->text) : ""};
  UIExtension::OpenUIForm(UIFormType::MergeUIGuideUI, std::make_shared<MergeUIGuideData>(data));
}

}  // namespace game
