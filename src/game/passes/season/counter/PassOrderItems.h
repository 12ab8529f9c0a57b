#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/orders/bar/SideCard.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

class SeasonPass;

/// A pass's card beside the guests: the next daily box, the progress towards the next level, and the time left.
class PassOrderItem : public SideCard {
  PARTS((engine::SceneObject, Panel1), (engine::SceneObject, Panel2), (engine::Image, Icon),
        (engine::Image, BoxProgress), (engine::Label, FinishCount), (engine::Label, NextLevelText),
        (engine::Label, ProgressText), (engine::Image, Progress), (Countdown, CountDownText),
        (engine::SceneObject, BoxReadyDot), (engine::SceneObject, RedDot), (engine::SceneObject, BoxRedDot),
        (engine::SceneObject, EffectNode), (engine::SceneObject, BoxEffectNode))
  CLICKS(OnClick)

 public:
  void Fresh() override;
  std::set<EventId> Changes() const override { return {EventId::PassTaskAdded}; }
  void OnClick();

 protected:
  explicit PassOrderItem(SeasonPass& pass) : pass_(pass) {}

 private:
  void ShowBoxes();
  void ShowLevel();

  SeasonPass& pass_;
};

struct OrderGamePassExpItem : PassOrderItem {
  OrderGamePassExpItem();
};
/// The card of the first pass, which is not offered at the counter.
struct OrderGamePassItem : PassOrderItem {
  OrderGamePassItem();
  void Fresh() override { Object().SetActive(false); }
};

}  // namespace game
