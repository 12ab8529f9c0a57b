#pragma once

#include "game/events/state/ActivityBoardProxy.h"
#include "game/orders/bar/SideCard.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// The card of Snow Day or First Spring Day beside the guests, as long as things drop for it.
class OrderActivityItem : public SideCard {
  PARTS((engine::SceneObject, effectNode), (Countdown, CountDownText), (engine::SceneObject, RedDot))
  CLICKS(OnClick)

 public:
  void Fresh() override;
  void OnClick();

 protected:
  virtual const ActivityBoardProxy& Event() const = 0;
};

class OrderActivitySkiItem : public OrderActivityItem {
  const ActivityBoardProxy& Event() const override { return *ProxyManager::Get<ActivitySkiProxy>(); }
};
class OrderActivitySpringItem : public OrderActivityItem {
  const ActivityBoardProxy& Event() const override { return *ProxyManager::Get<ActivitySpringProxy>(); }
};

}  // namespace game
