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
struct Goods {
  const char *one, *heap, *nameKey;
  int steps[5];
};
constexpr Goods kGoods[] = {
    {"energy", "sparks", "221115", {50, 100, 200, 400, 800}},
    {"coin", "coins", "221114", {50, 150, 400, 1000, 2500}},
    {"gem", "gems", "221116", {10, 50, 100, 250, 500}},
};

const Goods* FindGoods(RewardType type) {
  return type == RewardType::Props ? nullptr : &kGoods[static_cast<size_t>(type)];
}

const engine::Sprite* PictureOf(const RewardDialogItemData& data) {
  if (data.IconSprite) return data.IconSprite;
  const Goods* goods = FindGoods(data.RewardType);
  if (!goods) return RewardHelper::GetRewardSpriteIcon(data.ConfigId);
  const auto reached = std::upper_bound(std::begin(goods->steps), std::end(goods->steps), data.Num);
  const auto vessel = reached - std::begin(goods->steps) + 1;
  return engine::Pictures::Instance().Find(vessel == 1 ? goods->one : engine::Format("{0}-{1}", goods->heap, vessel));
}

std::string NameOf(const RewardDialogItemData& data) {
  if (const Goods* goods = FindGoods(data.RewardType)) return LocalText(goods->nameKey);
  const DRMergeItem* row = ItemConfig::Get(data.ConfigId);
  return row ? LocalText(row->Name) : "";
}

}  // namespace

void RewardDialogItem::Fresh(const RewardDialogItemData& data) {
  data_ = data;
  constexpr float kItemScale = 0.8f;
  Fresh(PictureOf(data), data.isShowNum ? engine::Format("+{0}", data.Num) : "", NameOf(data));
  const Goods* goods = FindGoods(data.RewardType);
  const bool isHeap = goods && data.Num >= goods->steps[0];
  icon_->Object().Place().SetScale(isHeap ? 1 : kItemScale);
  if (data.IconInitVect3 == engine::Vec3{}) return;
  constexpr float kSeconds = 0.5f;
  const engine::Vec2 rest = icon_->Object().Place().World();
  icon_->Object().Place().SetWorld({data.IconInitVect3.x, data.IconInitVect3.y});
  engine::Tween(*icon_).World(rest, kSeconds);
}

void RewardDialogItem::Fresh(const engine::Sprite* picture, const std::string& count, const std::string& name) {
  Object().Place().SetScale(1);
  icon_->SetKeepAspect(true);
  icon_->SetSprite(picture);
  num_->SetText(count);
  name_->SetText(name);
}

void RewardDialogItem::PopUp(float later) {
  if (data_.IconInitVect3 != engine::Vec3{}) return;
  constexpr float kSeconds = 0.3f;
  Object().Place().SetScale(0);
  engine::Tween(Object()).Scale(1, kSeconds).Delay(later).Ease(engine::Ease::OutBack);
}

void RewardDialogItem::PlayFlyAnima(const Flight& flight) {
  const Goal goal = GoalOf(data_.RewardType);
  TrailEffectUI::FlyReward(goal, &icon_->Object(), flight, {}, goal == Goal::Items ? icon_->Sprite() : nullptr);
  icon_->Object().Place().SetScale(0);
}

}  // namespace game
