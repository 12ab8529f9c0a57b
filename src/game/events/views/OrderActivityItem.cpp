#include "game/events/views/OrderActivityItem.h"

#include "game/events/calendar/ActivityManager.h"
#include "game/events/views/EventDoor.h"

namespace game {

void OrderActivityItem::Fresh() {
  const ActivityBoardProxy& event = Event();
  Object().SetActive(event.CanGetItem());
  if (!event.CanGetItem()) return;
  RedDot->SetActive(!event.Model().storedItems.empty());
  effectNode->SetActive(event.HasRunTimeReward());
  CountDownText->Follow([&event] { return ActivityManager::Instance().SecondsLeft(event.ActivityName()); });
}

void OrderActivityItem::OnClick() {
  OpenEvent(Event());
}

}  // namespace game
