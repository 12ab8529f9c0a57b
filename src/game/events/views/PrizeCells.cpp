#include "game/events/views/PrizeCells.h"

#include "engine/base/text/Format.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/UIExtension.h"

namespace game {

void ShowPrizes(const RewardList& prizes, const engine::SceneObject& cell, engine::SceneObject& row) {
  UIExtension::ResumeChildren(static_cast<int>(prizes.size()), cell, row, [&](int i, engine::SceneObject& child) {
    engine::RequirePart<engine::Image>(child, "Icon").SetSprite(RewardHelper::GetRewardSpriteIcon(prizes[i].ConfigId));
    auto& count = engine::RequirePart<engine::Label>(child, "Num");
    count.Object().SetActive(prizes[i].Num > 1);
    count.SetText(engine::Format("x{0}", prizes[i].Num));
  });
}

}  // namespace game
