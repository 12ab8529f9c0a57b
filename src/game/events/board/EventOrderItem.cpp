#include "game/events/board/EventOrderItem.h"

#include <algorithm>
#include <utility>

#include "engine/base/text/Format.h"
#include "game/data/FindRow.h"
#include "game/data/rows/EventRows.h"
#include "game/events/board/EventCat.h"
#include "game/events/calendar/ActivityManager.h"
#include "game/events/state/ActivityBoardProxy.h"
#include "game/events/state/CatFeedProxy.h"
#include "game/events/views/OpenEvent.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

void EventOrderItem::OnClick() {
  OpenEvent(event_);
}

void EventOrderItem::Fresh() {
  Object().SetActive(event_.CanShowOrder());
  RedDot->SetActive(!event_.Model().storedItems.empty());
}

const engine::SceneObject* EventOrderItem::GoalOf(const std::string& configId) const {
  const DRMergeItem* row = ItemConfig::GetMergeItem(configId);
  return row && row->ItemType == event_.Kind().itemType ? &Goal() : nullptr;
}

OrderActivitySkiItem::OrderActivitySkiItem() : ActivityOrderItem(*ProxyManager::Get<ActivitySkiProxy>()) {}
OrderActivitySpringItem::OrderActivitySpringItem() : ActivityOrderItem(*ProxyManager::Get<ActivitySpringProxy>()) {}

void ActivityOrderItem::Fresh() {
  EventOrderItem::Fresh();
  Glow->SetActive(Event().HasRunTimeReward() || Event().IsReachedMaxButNotFinished());
  ShowTimeLeft([this] { return ActivityManager::Instance().SecondsLeft(Event().ActivityName()); });
}

OrderCatFeedItem::OrderCatFeedItem() : EventOrderItem(*ProxyManager::Get<CatFeedProxy>()) {}

void OrderCatFeedItem::Fresh() {
  EventOrderItem::Fresh();
  const auto& cats = static_cast<const CatFeedProxy&>(Event());
  const int eaten = cats.Model().curExp, bowl = std::max(cats.GetFeedNeedExp(), 1);
  Icon->SetPicture(RequireRow<DRMergeCatResource>(cats.GetCurShowCat()).CatIcon_Normal);
  ShowProgress(engine::Format("{0}/{1}", eaten, bowl), static_cast<float>(eaten) / static_cast<float>(bowl));
  ShowTimeLeft([this] { return ActivityManager::Instance().SecondsLeft(Event().ActivityName()); });
  const State state{Event().Model().storedItems.size(), cats.GetCurShowCat(), cats.GetCatShowSubIndex()};
  const State before = std::exchange(shown_, state);
  if (before == state) return;
  auto& figure = catSkel->GetOrAdd<engine::Skeleton>();
  if (before.cat != state.cat) EventCat::Load(figure, state.cat);
  EventCat::Greet(figure, state.stage);
}

}  // namespace game
