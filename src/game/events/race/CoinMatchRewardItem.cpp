#include "game/events/race/CoinMatchRewardItem.h"

#include "engine/base/text/Format.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/UIExtension.h"

namespace game {

void CoinMatchRewardItem::SetData(const std::string& key, int count) {
  Icon->SetSprite(RewardHelper::GetRewardSpriteIcon(key, count));
  Num->SetText(engine::Format("x{0}", count));
}

void CoinMatchRewardItem::ShowAll(const RewardList& rewards, const CoinMatchRewardItem& cell,
                                  engine::SceneObject& row) {
  UIExtension::ResumeChildren(static_cast<int>(rewards.size()), cell.Object(), row,
                              [&](int i, engine::SceneObject& child) {
                                child.Get<CoinMatchRewardItem>()->SetData(rewards[i].ConfigId, rewards[i].Num);
                              });
}

}  // namespace game
