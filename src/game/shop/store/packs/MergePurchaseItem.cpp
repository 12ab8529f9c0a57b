#include "game/shop/store/packs/MergePurchaseItem.h"

#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "game/data/DataTableUtils.h"
#include "game/player/PlayerHooks.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/UIExtension.h"

namespace game {

void MergePurchaseItem::OnCreated() {
  Icon->SetKeepAspect(true);
  if (Info) UIExtension::AddClickListener(*Info, engine::On<&MergePurchaseItem::OpenInfo>(this));
}

void MergePurchaseItem::SetData(const Reward& reward, TLog::ItemInfoSource page) {
  const bool isItem = reward.RewardType == RewardType::Props;
  key_ = isItem ? reward.ConfigId : "";
  page_ = page;
  if (isItem) {
    Icon->SetSprite(RewardHelper::GetRewardSpriteIcon(reward.ConfigId));
  } else {
    Icon->SetPicture(DataTableUtils::GetIcon(engine::ParseOr(reward.ConfigId, 0), reward.Num));
  }
  Icon->SetShadow(isItem);
  Num->SetText(engine::Format(isItem ? "x{0}" : "{0}", reward.Num));
  if (Info) Info->Object().SetActive(isItem);
}

void MergePurchaseItem::SetBoxData(const Reward& reward, TLog::ItemInfoSource page) {
  SetData(reward, page);
  if (reward.RewardType == RewardType::Props) Icon->SetPicture("gift");
  Num->SetText(engine::Format("x{0}", reward.Num));
}

void MergePurchaseItem::OpenInfo() {
  PlayerHooks::Instance().ShowItemInfo(key_, page_);
}

}  // namespace game
