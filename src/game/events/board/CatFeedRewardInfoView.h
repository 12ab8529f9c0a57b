#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/events/state/BoardEvent.h"

namespace game {

/// The two prizes of one cat: the first when it is half fed, the second when it is full.
class CatFeedRewardInfoItemView : public engine::Component {
  PARTS((engine::SceneObject, catSke), (engine::SceneObject, itemRoot_50), (engine::SceneObject, itemRoot_100),
        (engine::SceneObject, Got1), (engine::SceneObject, Got2))

 public:
  void SetRewardIndex(const BoardEvent& event, int first);
};

/// An overlay that lists the prizes of all cats.
class CatFeedRewardInfoView : public engine::Component {
  PARTS((engine::SceneObject, Sheet), (engine::Several<CatFeedRewardInfoItemView>, rewardInfoItems))
  CLICKS(Hide)

 public:
  void SetupView(const BoardEvent& event);
  void Hide() { Object().SetActive(false); }
};

}  // namespace game
