#include "game/ads/balloon/FloatGiftUI.h"

#include <algorithm>
#include <utility>

#include "engine/base/run/Clock.h"
#include "engine/base/run/Random.h"
#include "engine/input/Input.h"
#include "engine/ui/Group.h"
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
  ChoosePath();
  TLog::AdUiShow(AdsTuKey::kFloatGift);
  TLog::FloatShow();
}

void FloatGiftUI::Hide() {
  floating_.Kill();
  Object().SetActive(false);
}

// ---- drifting

void FloatGiftUI::ChoosePath() {
  constexpr float kSeconds = 15;
  constexpr int kMaxLowering = 15;
  engine::Random& random = engine::Random::Instance();
  floatDir_ = rotateDir_ = random.Range(0, 2) == 0 ? ToRight : ToLeft;
  const bool left = floatDir_ == ToLeft;
  Gift->Place().SetTurn(left ? kTilt : -kTilt);
  const engine::Rect guests = BoxOf(*guests_), gift = BoxOf(*Gift);
  const float lower = gift.h * static_cast<float>(random.Range(0, kMaxLowering)) / 100;
  engine::Vec2 start{guests.Left() - gift.w / 2, guests.Bottom() - gift.h / 2 - lower};
  end_ = {guests.Right() + gift.w / 2, start.y};
  if (left) std::swap(start, end_);
  speed_ = (end_ - start).Length() / kSeconds;
  Float(start, (start + end_) / 2);
}

void FloatGiftUI::Float(engine::Vec2 start, engine::Vec2 bend) {
  constexpr int kParts = 15;
  std::vector<engine::Vec2> points = EffectManager::CurvePoints(kParts, start, bend, end_);
  float length = 0;
  for (size_t i = 1; i < points.size(); ++i) length += (points[i] - points[i - 1]).Length();
  Gift->Place().SetWorld(start);
  floating_.Kill();
  floating_ = engine::Tween(*Gift).WorldPath(std::move(points), length / speed_, engine::PathLine::Straight);
  floating_.Ease(engine::Ease::Linear).OnDone([this] { Hide(); });
}

void FloatGiftUI::OnFrame(float seconds) {
  constexpr float kDegreesASecond = 10, kSwaySeconds = 4;
  LetTapsThrough();
  if (!floating_.Running()) return;
  Gift->Place().SetTurn(Gift->Place().Turn() + seconds * (rotateDir_ == ToRight ? kDegreesASecond : -kDegreesASecond));
  rotateTimer_ += seconds;
  if (rotateTimer_ < kSwaySeconds) return;
  rotateTimer_ = 0;
  rotateDir_ = rotateDir_ == ToRight ? ToLeft : ToRight;
}

// Lets taps pass through the gift for a second after a tap that missed it. A player who taps quickly means the item
// below and doesn't want an ad.
void FloatGiftUI::LetTapsThrough() {
  constexpr double kQuickTapSeconds = 1;
  const engine::Pointer& pointer = engine::Pointer::Instance();
  const double now = engine::Clock::Instance().RealTime();
  if (engine::Input::Instance().Down()) {
    const engine::SceneObject* tapped = pointer.Over();
    if (!tapped || !tapped->IsWithin(*Gift)) tappedElsewhere_ = now;
  }
  const bool isOnGift = BoxOf(*Gift).Contains(engine::screen::ToWorld(pointer.PressedAt()));
  VideoBtn->GetOrAdd<engine::Group>().SetCatchesPointer(!isOnGift || now - tappedElsewhere_ > kQuickTapSeconds);
}

// ---- dragging

void FloatGiftUI::OnBeginDrag(const engine::Pointer& pointer) {
  floating_.Kill();
  OnDrag(pointer);
}

void FloatGiftUI::OnDrag(const engine::Pointer& pointer) {
  Gift->Place().SetWorld(engine::screen::ToWorld(pointer.At()));
}

void FloatGiftUI::OnEndDrag(const engine::Pointer&) {
  const engine::Vec2 start = Gift->Place().World();
  Float(start, floatDir_ == ToLeft ? engine::Vec2{start.x, end_.y} : engine::Vec2{end_.x, start.y});
}

// ---- the reward

void FloatGiftUI::OnClickVideo() {
  Hide();
  JLAdManager::Instance().ShowRewardedAD(AdsTuKey::kFloatGift, GetRewardByAd);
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
