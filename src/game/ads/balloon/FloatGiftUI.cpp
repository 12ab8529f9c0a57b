#include "game/ads/balloon/FloatGiftUI.h"

#include <algorithm>

#include "engine/base/run/Random.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Screen.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/AdEvents.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/utils/RandomUtil.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/FindRow.h"
#include "game/data/rows/BoardRows.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"
#include "game/ui/flights/EffectManager.h"

namespace game {
namespace {

constexpr float kTilt = 20;

// Returns the object's bounding box in world coordinates.
engine::Rect BoxOf(const engine::SceneObject& object) {
  const auto corners = object.Place().WorldCorners();
  engine::Vec2 min = corners[0], max = corners[0];
  for (const engine::Vec2 corner : corners) {
    min = {std::min(min.x, corner.x), std::min(min.y, corner.y)};
    max = {std::max(max.x, corner.x), std::max(max.y, corner.y)};
  }
  return engine::RectBetween(min, max);
}

std::vector<const DRMergeFloatGift*> Gifts() {
  const int group = ABTestHelper::Instance().ConfigV119();
  return All<DRMergeFloatGift>([group](const DRMergeFloatGift& row) { return row.ExpId == group; });
}

// Picks the gift: a fixed one after certain numbers of watched ads, otherwise one drawn by weight.
const DRMergeFloatGift& Draw(const std::vector<const DRMergeFloatGift*>& gifts) {
  const int ads = User().Model().MergeSceneFlyVideoADWatchCount;
  const int fixed = DRCommonConfigHelper::MergeSceneFlyVideoADWatchCountRewardConfigId(ads);
  if (fixed >= 1 && fixed <= std::ssize(gifts)) return *gifts[fixed - 1];
  std::vector<int> weights;
  for (const DRMergeFloatGift* gift : gifts) weights.push_back(gift->RandomNum);
  return *gifts[RandomUtil::GetRandomIdx(weights)];
}

}  // namespace

void FloatGiftUI::Show() {
  if (Object().Active() || Gifts().empty()) return;
  Object().SetActive(true);
  rotateTimer_ = 0;
  ChosefloatPos();
  TLog::AdUiShow(AdsTuKey::kFloatGift);
  TLog::FloatShow();
}

void FloatGiftUI::Hide() {
  floating_.Kill();
  Object().SetActive(false);
}

// ---- drifting

void FloatGiftUI::ChosefloatPos() {
  constexpr float kSeconds = 15, kRowWidth = 1080;
  engine::Random& random = engine::Random::Instance();
  floatDir_ = rotateDir_ = random.Range(0, 2) == 0 ? ToRight : ToLeft;
  const bool isLeft = floatDir_ == ToLeft;
  Gift->Place().SetTurn(isLeft ? kTilt : -kTilt);
  const engine::Rect guests = BoxOf(*guests_), bar = BoxOf(*bar_);
  const engine::Vec2 half = Gift->Place().Size() * Gift->Place().WorldScale() / 2;
  const float higher = static_cast<float>(random.Range(-15, 15)) * guests.w / kRowWidth;
  const engine::Vec2 start{isLeft ? guests.Right() + half.x : guests.Left() - half.x, guests.Centre().y + higher};
  end_ = {isLeft ? bar.Left() : bar.Right(), bar.Top() + half.y + higher};
  floatSpeed_ = (end_ - start).Length() / kSeconds;
  FlyFrom(start, {end_.x, start.y});
}

void FloatGiftUI::FlyFrom(engine::Vec2 start, engine::Vec2 bend) {
  constexpr int kParts = 15;
  allPos_ = EffectManager::CurvePoints(kParts, start, bend, end_);
  index_ = 1;
  Gift->Place().SetWorld(start);
  Resume();
}

void FloatGiftUI::GiftFloat() {
  const float way = (allPos_[index_] - Gift->Place().World()).Length();
  floating_ = engine::Tween(*Gift).World(allPos_[index_], way / floatSpeed_);
  floating_.Ease(engine::Ease::Linear).OnDone([this] { ++index_ < allPos_.size() ? GiftFloat() : Hide(); });
}

void FloatGiftUI::Pause() {
  isPaus_ = true;
  floating_.Kill();
}

void FloatGiftUI::Resume() {
  isPaus_ = false;
  floating_.Kill();
  GiftFloat();
}

void FloatGiftUI::OnFrame(float seconds) {
  constexpr float kDegreesASecond = 10, kSwaySeconds = 4;
  if (isPaus_) return;
  Gift->Place().SetTurn(Gift->Place().Turn() + seconds * (rotateDir_ == ToRight ? kDegreesASecond : -kDegreesASecond));
  rotateTimer_ += seconds;
  if (rotateTimer_ < kSwaySeconds) return;
  rotateTimer_ = 0;
  rotateDir_ = rotateDir_ == ToRight ? ToLeft : ToRight;
}

// ---- dragging

void FloatGiftUI::OnBeginDrag(const engine::Pointer& pointer) {
  Pause();
  OnDrag(pointer);
}

void FloatGiftUI::OnDrag(const engine::Pointer& pointer) {
  Gift->Place().SetWorld(engine::screen::ToWorld(pointer.At()));
}

void FloatGiftUI::OnEndDrag(const engine::Pointer&) {
  const engine::Vec2 start = Gift->Place().World();
  FlyFrom(start, floatDir_ == ToLeft ? engine::Vec2{start.x, end_.y} : engine::Vec2{end_.x, start.y});
}

// ---- the reward

void FloatGiftUI::OnClickVideo() {
  Hide();
  JLAdManager::Instance().ShowRewardedAD(AdsTuKey::kFloatGift, GetRewardByAd, JLAdManager::kBackupAdFollows);
}

void FloatGiftUI::GetRewardByAd() {
  const std::vector<const DRMergeFloatGift*> gifts = Gifts();
  if (gifts.empty()) return;
  const DRMergeFloatGift& gift = Draw(gifts);
  TLog::FloatClick(gift.ConfigId);
  Reward reward = RewardHelper::MakeReward(gift.ConfigId, gift.Sum);
  reward.ItemGetType = TDGetSourceKey::HotBalloon;
  RewardDialogItemData item{{reward, Grant(reward)}};
  item.isShowNum = false;
  RewardDialog::Open(RewardDialog::Items{item});
  ++User().Model().MergeSceneFlyVideoADWatchCount;
  User().Save();
}

}  // namespace game
