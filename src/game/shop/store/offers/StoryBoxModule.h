#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/shop/store/StoreHeading.h"

namespace game {

/// The shelf for boxes with items for a story. It stays hidden as long as the store sells none.
class StoryBoxModule : public engine::Component {
  PARTS((StoreHeading, Heading), (engine::Label, StoryBoxCountDown))
  CLICKS(ClickStoryBoxInfo)

 public:
  void Refresh();
  void ClickStoryBoxInfo();
};

}  // namespace game
