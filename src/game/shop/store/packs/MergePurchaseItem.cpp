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

void MergePurchaseItem::SetData(const Reward& reward, bool large, TLog::ItemInfoSource page) {
  const bool isItem = reward.RewardType == RewardType::Props;
  key_ = isItem ? reward.ConfigId : "";
  page_ = page;
  if (large && !isItem) {
    Icon->SetPicture(DataTableUtils::GetIcon(engine::ParseOr(reward.ConfigId, 0), reward.Num));
  } else {
    Icon->SetSprite(RewardHelper::GetRewardSpriteIcon(reward.ConfigId));
  }
  Icon->SetShadow(isItem);
  Num->SetText(isItem ? engine::Format("x{0}", reward.Num) : engine::ToText(reward.Num));
  if (Info) Info->Object().SetActive(isItem);
}

void MergePurchaseItem::OpenInfo() {
  PlayerHooks::Instance().ShowItemInfo(key_, page_);
}

}  // namespace game
