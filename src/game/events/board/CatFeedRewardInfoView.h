#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/events/state/BoardEvent.h"

namespace game {

/// The prizes that one cat brings: the first half when it has become curious, the second when it is round.
class CatFeedRewardInfoItemView : public engine::Component {
  PARTS((engine::SceneObject, Hungry), (engine::SceneObject, Fed), (engine::SceneObject, itemRoot_50),
        (engine::SceneObject, itemRoot_100), (engine::SceneObject, Got1), (engine::SceneObject, Got2))

 public:
  void SetRewardIndex(const BoardEvent& event, int first);
};

/// What all cats together bring.
class CatFeedRewardInfoView : public engine::Component {
  PARTS((engine::SceneObject, Sheet), (engine::Several<CatFeedRewardInfoItemView>, rewardInfoItems))
  CLICKS(Hide)

 public:
  void SetupView(const BoardEvent& event);
  void Hide() { Object().SetActive(false); }
};

}  // namespace game
