#include "game/match/prizes/SuccessProgress.h"

#include <algorithm>
#include <utility>

#include "engine/anim/Motions.h"
#include "engine/anim/Tweens.h"
#include "engine/base/text/Format.h"
#include "engine/store/Preferences.h"
#include "game/analytics/events/LevelEvents.h"
#include "game/match/prizes/ConsecutiveSuccessHelper.h"

namespace game {
namespace {

using ConsecutiveSuccessHelper::kMax;

constexpr auto kShownProgress = "jane_gift_success_progress";

float PartOf(int count) {
  return static_cast<float>(count) / kMax;
}

int CurrentStreak() {
  return std::clamp(ConsecutiveSuccessHelper::ConsecutiveSuccessCount(), 0, kMax);
}

void ReportProgress(const SuccessProgress::Completion& completion, int count, bool isAnimated) {
  if (completion) completion(count == kMax, isAnimated);
}

void ReportPrize(int count) {
  if (count > 0) TLog::JanegiftPrizeGain("stage" + engine::ToText(count));
}

}  // namespace

void SuccessProgress::RefreshUI(bool animation, Completion completion) {
  StopAll();
  engine::Tweens::Kill(*ProgressSlider);
  SwitchStateParticle->SetActive(false);
  if (animation) {
    UpdateProgress(std::move(completion));
  } else {
    UpdateProgressWithoutAnimation(completion);
  }
}

void SuccessProgress::UpdateProgress(Completion completion) {
  engine::Preferences& preferences = engine::Preferences::Instance();
  const int count = CurrentStreak(), shown = preferences.GetInt(kShownProgress);
  Show(shown == kMax && count < kMax ? 0 : shown);
  if (count == shown) return ReportProgress(completion, count, false);
  preferences.SetInt(kShownProgress, count);
  ReportPrize(count);
  Start(Move(count, std::move(completion)));
}

void SuccessProgress::UpdateProgressWithoutAnimation(const Completion& completion) {
  const int count = CurrentStreak();
  Show(count);
  ReportProgress(completion, count, false);
  ReportPrize(count);
}

void SuccessProgress::Show(int count) {
  ProgressSlider->Show(PartOf(count));
  ProgressText->SetText(engine::Format("{0}/{1}", count, kMax));
  GiftIcon->SetPicture(ConsecutiveSuccessHelper::GetBonusPropBoxSprite(count));
}

engine::Routine SuccessProgress::Move(int count, Completion completion) {
  constexpr float kMoveSeconds = 1, kShineSeconds = 1;
  engine::Tween(*ProgressSlider).Change<&engine::Slider::Value, &engine::Slider::Show>(PartOf(count), kMoveSeconds);
  co_await engine::Seconds(kMoveSeconds);
  Show(count);
  ReportProgress(completion, count, true);
  engine::Motions::Play(GiftIcon->Object(), "counterBump");
  SwitchStateParticle->SetActive(true);
  co_await engine::Seconds(kShineSeconds);
  SwitchStateParticle->SetActive(false);
}

}  // namespace game
