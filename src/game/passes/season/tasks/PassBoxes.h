#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/passes/season/SeasonBoxes.h"

namespace game {

/// A daily box, with the number of tasks that opens it.
class PassBox : public engine::Component {
  PARTS((engine::SceneObject, Effect), (engine::SceneObject, Check), (engine::Label, Count))

 public:
  void Fresh(DailyBoxState state, int tasks);
};

/// The daily boxes and the progress towards them. A tap opens a box that is ready, or shows what a locked one contains.
class GamePassExpTaskRewardItem : public engine::Component {
  PARTS((engine::Image, Progress_), (engine::SceneObject, Line_), (engine::SceneObject, LineTran),
        (engine::Several<PassBox>, Boxes))
  CLICKS(OnClickRewards)

 public:
  void FreshView(SeasonBoxes& boxes);
  void OnClickRewards(int number);

 private:
  /// Marks each finished task along the bar, up to the one before the last box.
  void DrawLines(int tasks);

  SeasonBoxes* boxes_ = nullptr;
};

}  // namespace game
