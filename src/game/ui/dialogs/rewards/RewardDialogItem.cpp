#include "game/ui/dialogs/rewards/RewardDialogItem.h"

#include <algorithm>
#include <iterator>

#include "engine/anim/Tween.h"
#include "engine/base/text/Format.h"
#include "engine/draw/Sprite.h"
#include "game/core/LocalText.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {
namespace {

// Pictures for currencies. Small amounts are one large piece; the more there is, the larger its container, from a cup
// to a trunk.
struct CurrencyLook {
  const char *single, *heap, *nameKey;
  int steps[5];
};
constexpr CurrencyLook kCurrencies[] = {
    {"energy", "sparks", "221115", {50, 100, 200, 400, 800}},
    {"coin", "coins", "221114", {500, 1500, 4000, 10000, 25000}},
    {"gem", "gems", "221116", {10, 50, 100, 250, 500}},
};

const CurrencyLook* FindCurrency(RewardType type) {
  return type == RewardType::Props ? nullptr : &kCurrencies[static_cast<size_t>(type)];
}

const engine::Sprite* PictureOf(const Reward& reward) {
  const CurrencyLook* currency = FindCurrency(reward.RewardType);
  if (!currency) return RewardHelper::GetRewardSpriteIcon(reward.ConfigId);
  const auto reached = std::upper_bound(std::begin(currency->steps), std::end(currency->steps), reward.Num);
  const auto size = reached - std::begin(currency->steps) + 1;
  return engine::Pictures::Instance().Find(size == 1 ? currency->single
                                                     : engine::Format("{0}-{1}", currency->heap, size));
}

std::string NameOf(const Reward& reward) {
  if (const CurrencyLook* currency = FindCurrency(reward.RewardType)) return LocalText(currency->nameKey);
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
  const CurrencyLook* currency = FindCurrency(reward.RewardType);
  const bool isHeap = currency && reward.Num >= currency->steps[0];
  icon_->Object().Place().SetScale(isHeap ? 1 : kItemScale);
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
