#include "game/tasks/rewards/SpinArea.h"

#include <cmath>
#include <utility>

#include "engine/base/text/Numbers.h"
#include "engine/ui/Pointer.h"
#include "game/ads/JLAdManager.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/tasks/rewards/LateAdReward.h"

namespace game {
namespace {

constexpr float kMaxTurn = 30;

struct SpinSource {
  const char* placement;
  bool paysWithoutAd;  ///< whether the reward may be given if no ad is found
  const char* reason;
};
// By SpinAreaSourceType
constexpr SpinSource kSpinSources[] = {
    {AdsTuKey::kChapterGetDouble, true, "chapter finish"},
    {AdsTuKey::kCollectGetDouble, true, "activity"},
    {AdsTuKey::kLevelGetDouble, false, "level"},
};

}  // namespace

void SpinArea::RefreshUI(SpinAreaData data) {
  data_ = std::move(data);
  ++opening_;
  chosen_ = false;
  SpinImage->SetPicture(data_.SpinSprite);
  const bool isChapter = data_.SourceType == SpinAreaSourceTypeChapterFinish;
  NoDiamondIconBtn->SetActive(isChapter);
  DiamondBtn->SetActive(!isChapter);
}

void SpinArea::StartPointShake() {
  Arrow->Place().SetTurn(kMaxTurn);
  shaking_ = true;
  shakenFor_ = 0;
}

void SpinArea::OnFrame(float seconds) {
  constexpr float kSecondsAcross = 1;
  if (!shaking_ || engine::Pointer::Instance().MayBeTapping()) return;
  shakenFor_ += seconds;
  const float across = std::abs(std::remainder(shakenFor_, 2 * kSecondsAcross)) / kSecondsAcross;
  Arrow->Place().SetTurn(engine::Mix(kMaxTurn, -kMaxTurn, across));
  const float multi = MultiUnderArrow();
  if (DiamondText) DiamondText->SetText(engine::ToText(multi * static_cast<float>(data_.RewardDiamondCount)));
  RollingBlock(multi);
}

float SpinArea::MultiUnderArrow() const {
  const float place = kMaxTurn - Arrow->Place().Turn();
  float end = 0;
  for (const SpinAreaSubData& field : data_.SubArr) {
    end += field.Ratio * 2 * kMaxTurn;
    if (end >= place) return field.Multi;
  }
  return 1;
}

void SpinArea::AddValueMulti(bool adGet, float multi) {
  if (std::exchange(chosen_, true)) return;
  shaking_ = false;
  SpinFinishBlock(adGet, multi);
}

void SpinArea::ClickNormalBtn() {
  AddValueMulti(false, 1);
}

void SpinArea::ClickDoubleBtn() {
  if (chosen_) return;
  shaking_ = false;
  const SpinSource& source = kSpinSources[data_.SourceType];
  const Reward plain = RewardHelper::MakeReward("3", data_.RewardDiamondCount, {.exParam = source.reason});
  const auto paid = [self = engine::Ref(this), opening = opening_, multi = MultiUnderArrow(), plain] {
    const bool isOpen = self && self->opening_ == opening && !self->chosen_;
    return isOpen ? self->AddValueMulti(true, multi) : GrantLateAdReward({plain}, multi);
  };
  JLAdManager::Instance().ShowRewardedAD(
      {.placement = source.placement,
       .rewarded = paid,
       .rewardedWithoutAd = source.paysWithoutAd ? std::function<void()>(paid) : nullptr,
       .backupAdFollows = true});
}

}  // namespace game
