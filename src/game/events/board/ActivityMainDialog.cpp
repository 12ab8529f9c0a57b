#include "game/events/board/ActivityMainDialog.h"

#include <algorithm>

#include "engine/ui/layout/RequirePart.h"
#include "game/analytics/events/PassEvents.h"
#include "game/core/LocalText.h"
#include "game/data/SoundExtension.h"
#include "game/events/state/ActivityBoardProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/screens/BoardSounds.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/flights/MergeItemAnimation.h"
#include "game/ui/widgets/ScrollContent.h"

namespace game {

ActivitySkiMainDialog::ActivitySkiMainDialog() : ActivityMainDialog(*ProxyManager::Get<ActivitySkiProxy>()) {}
ActivitySpringMainDialog::ActivitySpringMainDialog() : ActivityMainDialog(*ProxyManager::Get<ActivitySpringProxy>()) {}

engine::Value ActivitySkiMainDialog::Sample() {
  return SampleOf(*ProxyManager::Get<ActivitySkiProxy>(), 2);
}
engine::Value ActivitySpringMainDialog::Sample() {
  return SampleOf(*ProxyManager::Get<ActivitySpringProxy>(), 2);
}

void ActivityMainDialog::OnInit(const engine::Value& userData) {
  EventBoardDialog::OnInit(userData);
  const auto& event = static_cast<const ActivityBoardProxy&>(Event());
  UIExtension::ResumeChildren(
      event.MaxLevel(), RewardItem->Object(), *ProgressRewardItemParent, [&](int i, engine::SceneObject& object) {
        object.Get<EventPrize>()->SetSprite(GetItemUISprite(event.ItemOf(i + 1)));
        auto& button = engine::RequirePart<engine::Button>(object);
        button.SetInteractable(i + 1 == event.MaxLevel());
        UIExtension::AddClickListener(button, engine::On<&ActivityMainDialog::OnLvRewardBtnClick>(this), i);
      });
}

void ActivityMainDialog::BeforeScaleAnimation(const engine::Value& userData) {
  EventBoardDialog::BeforeScaleAnimation(userData);
  ShowPrize(Event().CurLevel());
  const bool isSki = Event().Kind().itemType == MergeItemType::ActivitySki;
  (isSki ? TLog::SkiActivityShow : TLog::SpringActivityShow)();
}

std::vector<EventPrize*> ActivityMainDialog::Prizes() const {
  return ProgressRewardItemParent->GetBelow<EventPrize>();
}

EventPrize& ActivityMainDialog::ShowPrize(int level) const {
  const std::vector<EventPrize*> prizes = Prizes();
  EventPrize& prize = *prizes[std::clamp<size_t>(level, 1, prizes.size()) - 1];
  ScrollTo(*RewardList, prize.Object(), true);
  return prize;
}

// Shows the name of an item made for the first time, and lets the item fly to its prize on the progress bar.
void ActivityMainDialog::OnEarned(const Board::Cell& cell, const EventBoard::Earned& earned) {
  const engine::SceneObject& slot = Screen().SlotOf(cell);
  ShowPayment(slot, earned);
  SoundExtension::PlaySound(BoardSounds::Collect);
  if (earned.level == 0) return;
  RefreshProgress(true);
  if (earned.isLastLevel) DelayAction(kBarSeconds, [this] { Congratulate(); });
  const DRMergeItem& made = *ItemConfig::GetMergeItem(*cell.itemStatus);
  Screen().ShowNews(cell, LocalText(made.Name));
  MergeItemAnimation::MergeItemFreeFly(&slot, RewardHelper::GetRewardSpriteIcon(made.ConfigId),
                                       &ShowPrize(earned.level).Object(), 0.8f);
}

}  // namespace game
