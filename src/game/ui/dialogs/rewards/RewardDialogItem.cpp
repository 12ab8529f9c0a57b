#include "game/ui/dialogs/rewards/RewardDialogItem.h"

#include "engine/anim/Tween.h"
#include "engine/base/text/Format.h"
#include "engine/draw/Sprite.h"
#include "game/core/LocalText.h"
#include "game/data/DataTableUtils.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {
namespace {

bool IsItem(const Reward& reward) {
  return reward.RewardType == RewardType::Props;
}

const engine::Sprite* PictureOf(const Reward& reward) {
  if (IsItem(reward)) return RewardHelper::GetRewardSpriteIcon(reward.ConfigId);
  return DataTableUtils::GetResourceSprite(static_cast<int>(reward.RewardType) + 1, reward.Num);
}

std::string NameOf(const Reward& reward) {
  constexpr const char* kCurrencies[] = {"221115", "221114", "221116"};
  if (!IsItem(reward)) return LocalText(kCurrencies[static_cast<size_t>(reward.RewardType)]);
  const DRMergeItem* row = ItemConfig::GetMergeItem(reward.ConfigId);
  return row ? LocalText(row->Name) : "";
}

}  // namespace

void RewardDialogItem::Fresh(const RewardDialogItemData& data) {
  constexpr float kItemScale = 0.8f;
  const Reward& reward = data.reward;
  type_ = reward.RewardType;
  beginsLarge_ = data.IconInitVect3 != engine::Vec3{};
  Fresh(data.IconSprite ? data.IconSprite : PictureOf(reward), data.isShowNum ? engine::Format("+{0}", reward.Num) : "",
        NameOf(reward));
  icon_->Object().Place().SetScale(IsItem(reward) ? kItemScale : 1);
  if (!beginsLarge_) return;
  constexpr float kSeconds = 0.5f;
  const engine::Vec2 usual = icon_->Object().Place().Scale();
  icon_->Object().Place().SetScale({data.IconInitVect3.x, data.IconInitVect3.y});
  engine::Tween(*icon_).Scale(usual, kSeconds);
}

void RewardDialogItem::Fresh(const engine::Sprite* picture, const std::string& count, const std::string& name) {
  Object().Place().SetScale(1);
  icon_->SetKeepAspect(true);
  icon_->SetSprite(picture);
  num_->SetText(count);
  name_->SetText(name);
}

void RewardDialogItem::PopUp(float delay) {
  if (beginsLarge_) return;
  constexpr float kSeconds = 0.3f;
  Object().Place().SetScale(0);
  engine::Tween(Object()).Scale(1, kSeconds).Delay(delay).Ease(engine::Ease::OutBack);
}

void RewardDialogItem::PlayFlyAnima(const Flight& flight, std::function<void()> landed) {
  const bool isItem = type_ == RewardType::Props;
  TrailEffectUI::FlyReward(GoalOf(type_), &icon_->Object(), flight,
                           isItem ? MergeItemAnimation::Straight(0.8f) : MergeItemAnimation::kOneByOne,
                           {.picture = isItem ? icon_->Sprite() : nullptr, .done = std::move(landed)});
  icon_->Object().Place().SetScale(0);
}

}  // namespace game
