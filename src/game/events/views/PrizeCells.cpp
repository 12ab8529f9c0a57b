#include "game/events/views/PrizeCells.h"

#include "engine/base/text/Format.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/UIExtension.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {

void ShowPrizes(const RewardList& prizes, const engine::SceneObject& cell, engine::SceneObject& row) {
  UIExtension::ResumeChildren(static_cast<int>(prizes.size()), cell, row, [&](int i, engine::SceneObject& child) {
    engine::RequirePart<engine::Image>(child, "Icon").SetSprite(RewardHelper::GetRewardSpriteIcon(prizes[i].ConfigId));
    auto& count = engine::RequirePart<engine::Label>(child, "Num");
    count.Object().SetActive(prizes[i].Num > 1);
    count.SetText(engine::Format("x{0}", prizes[i].Num));
  });
}

RewardList ClaimLeft(BoardEvent& event, const engine::SceneObject& row) {
  RewardList rewards;
  for (const auto& [reward, flight] : event.TakeLeftRewards()) {
    const int i = static_cast<int>(rewards.size());
    const engine::SceneObject* cell = i < row.ChildCount() ? &row.Child(i) : nullptr;  // more may have been added
    TrailEffectUI::FlyReward(reward, cell, flight);
    rewards.push_back(reward);
  }
  return rewards;
}

}  // namespace game
