#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/passes/season/SeasonBoxes.h"

namespace game {

/// A box for so many tasks of one day.
class PassBox : public engine::Component {
  PARTS((engine::SceneObject, Effect), (engine::SceneObject, Check), (engine::Label, Count))

 public:
  void Fresh(DayBox state, int tasks);
};

/// The boxes of the day, and how far the next one is. A tap opens one that is ready, and tells what is in another.
class PassBoxes : public engine::Component {
  PARTS((engine::Image, progress), (engine::Several<PassBox>, Boxes))
  CLICKS(OnClickRewards)

 public:
  void Fresh(SeasonBoxes& boxes);
  void OnClickRewards(int number);

 private:
  SeasonBoxes* boxes_ = nullptr;
};

}  // namespace game
