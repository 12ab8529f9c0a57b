#include "game/match/prizes/SuccessProgress.h"

#include <algorithm>

#include "engine/anim/Motions.h"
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

void ReportPrize(int count) {
  if (count > 0) TLog::JanegiftPrizeGain("stage" + engine::ToText(count));
}

}  // namespace

void SuccessProgress::RefreshUI() {
  engine::Preferences& preferences = engine::Preferences::Instance();
  const int count = std::clamp(ConsecutiveSuccessHelper::ConsecutiveSuccessCount(), 0, kMax);
  const int shown = preferences.GetInt(kShownProgress);
  SwitchStateParticle->SetActive(false);
  Show(shown == kMax && count < kMax ? 0 : shown);
  if (count == shown) return;
  preferences.SetInt(kShownProgress, count);
  ReportPrize(count);
  StopAll();
  Start(Move(count));
}

void SuccessProgress::Show(int count) {
  progressSlider->Show(PartOf(count));
  ProgressText->SetText(engine::Format("{0}/{1}", count, kMax));
  GiftIcon->SetPicture(ConsecutiveSuccessHelper::GetBonusPropBoxSprite(count));
}

engine::Routine SuccessProgress::Move(int count) {
  constexpr float kMoveSeconds = 1, kShineSeconds = 1;
  engine::Tween(*progressSlider).Change<&engine::Slider::Value, &engine::Slider::Show>(PartOf(count), kMoveSeconds);
  co_await engine::Seconds(kMoveSeconds);
  Show(count);
  engine::Motions::Play(GiftIcon->Object(), "counterBump");
  SwitchStateParticle->SetActive(true);
  co_await engine::Seconds(kShineSeconds);
  SwitchStateParticle->SetActive(false);
}

}  // namespace game
