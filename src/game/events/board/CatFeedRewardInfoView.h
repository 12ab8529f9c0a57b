#pragma once

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/events/state/BoardEvent.h"

namespace game {

/// The prizes of two levels. In the cat event they stand beside the cat that gets round in these levels.
class CatFeedRewardInfoItemView : public engine::Component {
  PARTS((engine::SceneObject, CatSke), (engine::SceneObject, ItemRoot_50), (engine::SceneObject, ItemRoot_100),
        (engine::SceneObject, Got1), (engine::SceneObject, Got2))

 public:
  void SetRewardIndex(const BoardEvent& event, int first);
};

/// An overlay that lists the prizes of the first eight levels.
class CatFeedRewardInfoView : public engine::Component {
  PARTS((engine::SceneObject, Sheet), (engine::Several<CatFeedRewardInfoItemView>, RewardInfoItems))
  CLICKS(Hide)

 public:
  void SetupView(const BoardEvent& event);
  void Hide() { Object().SetActive(false); }
};

}  // namespace game
