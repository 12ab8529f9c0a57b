#include "game/events/board/CatFeedRewardInfoView.h"

#include "engine/anim/Motions.h"
#include "engine/base/text/Format.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/data/SoundExtension.h"
#include "game/events/board/EventCat.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/UiSounds.h"

namespace game {
namespace {

void ShowPrize(const engine::SceneObject& row, const RewardList& prize) {
  for (int i = 0; i < row.ChildCount(); ++i) {
    engine::SceneObject& slot = row.Child(i);
    const bool hasPrize = i < std::ssize(prize);
    slot.SetActive(hasPrize);
    if (!hasPrize) continue;
    engine::RequirePart<engine::Image>(slot, "Image").SetSprite(RewardHelper::GetRewardSpriteIcon(prize[i].ConfigId));
    engine::RequirePart<engine::Label>(slot, "Text").SetText(engine::Format("x{0}", prize[i].Num));
  }
}

}  // namespace

void CatFeedRewardInfoItemView::SetRewardIndex(const BoardEvent& event, int first) {
  const std::vector<BoardEvent::PrizeState> states = event.GetFeedLvRewardState();
  ShowPrize(*ItemRoot_50, event.GetFeedLvRewardDatas(first));
  ShowPrize(*ItemRoot_100, event.GetFeedLvRewardDatas(first + 1));
  Got1->SetActive(states[first] == BoardEvent::Received);
  Got2->SetActive(states[first + 1] == BoardEvent::Received);
  CatSke->SetActive(event.Kind().itemType == MergeItemType::CatFood);
  if (!CatSke->Active()) return;
  auto& cat = CatSke->GetOrAdd<engine::Skeleton>();
  if (!cat.Rig()) EventCat::Load(cat, first / 2 + 1);
  cat.SetAnimation(event.CurLevel() > first ? "state2_idle" : "state1_idle", true);
}

void CatFeedRewardInfoView::SetupView(const BoardEvent& event) {
  for (size_t i = 0; i < RewardInfoItems.size(); ++i) {
    RewardInfoItems[i]->SetRewardIndex(event, 2 * static_cast<int>(i));
  }
  Object().SetActive(true);
  engine::Motions::Play(*Sheet, "dialogOpen");
  SoundExtension::PlaySound(UiSounds::DialogOpen);
}

}  // namespace game
