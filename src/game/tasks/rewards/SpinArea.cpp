#include "game/tasks/rewards/SpinArea.h"

#include <cmath>
#include <utility>

#include "engine/base/run/Random.h"
#include "game/ads/JLAdManager.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {
namespace {

// Grants the rest if the player took the plain reward before the ad came, but then watched the ad after all.
void PayTheRest(RewardList rewards, float factor) {
  for (Reward& reward : rewards) {
    reward.Num = static_cast<int>(factor * static_cast<float>(reward.Num)) - reward.Num;
  }
  std::erase_if(rewards, [](const auto& reward) { return reward.Num == 0; });
  RewardDialog::Open(GrantAll(rewards));
}

}  // namespace

void SpinArea::RefreshUI(SpinAreaData data) {
  data_ = std::move(data);
  ++opening_;
  chosen_ = false;
  Turn(0.5f);
}

void SpinArea::StartPointShake() {
  constexpr float kSecondsAcross = 2.2f, kMiddle = 0.5f, kThereAndBack = 2;
  constexpr float kEdge = 0.06f;  // keeps the needle's head on the screen
  const float from = kMiddle + static_cast<float>(engine::Random::Instance().Range(0, 2));
  shaking_.Kill();
  shaking_ = engine::Tween(*Arrow)
                 .Value(from, from + kThereAndBack, kThereAndBack * kSecondsAcross,
                        [this](float progress) {
                          const float swing = std::fmod(progress, kThereAndBack);
                          Turn(std::lerp(kEdge, 1 - kEdge, swing <= 1 ? swing : kThereAndBack - swing));
                          RollingBlock(MultiUnderArrow());
                        })
                 .Ease(engine::Ease::Linear)
                 .Loops(-1);
}

void SpinArea::Turn(float part) {
  constexpr float kMaxTurn = 40;
  part_ = part;
  Arrow->Place().SetTurn(kMaxTurn * (1 - 2 * part));
}

float SpinArea::MultiUnderArrow() const {
  float end = 0;
  for (const SpinAreaSubData& field : data_.SubArr) {
    end += field.Ratio;
    if (end >= part_) return field.Multi;
  }
  return 1;
}

void SpinArea::Finish(bool adGet, float multi) {
  if (std::exchange(chosen_, true)) return;
  shaking_.Kill();
  SpinFinishBlock(adGet, multi);
}

void SpinArea::ClickNormalBtn() {
  Finish(false, 1);
}

void SpinArea::ClickDoubleBtn() {
  if (chosen_) return;
  shaking_.Kill();
  const auto paid = [self = engine::Ref(this), opening = opening_, factor = MultiUnderArrow(),
                     rewards = data_.Rewards] {
    const bool isOpen = self && self->opening_ == opening && !self->chosen_;
    return isOpen ? self->Finish(true, factor) : PayTheRest(rewards, factor);
  };
  const auto proceed = [self = engine::Ref(this)] {
    if (self && !self->chosen_) self->StartPointShake();
  };
  JLAdManager::Instance().ShowRewardedAD({.placement = data_.Placement,
                                          .rewarded = paid,
                                          .rewardedWithoutAd = paid,
                                          .failed = [proceed](int) { proceed(); },
                                          .closed = proceed,
                                          .refused = proceed});
}

}  // namespace game
