#pragma once

#include <string>

#include "engine/anim/Tween.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/merge/board/records/MergeItemStatusModel.h"

namespace game {

/// The bubble around an item, with a ring for the time left. Both float up and down together.
class BubbleNode : public engine::Component {
  PARTS((engine::Image, BubbleImage), (engine::Image, TimeLeft), (engine::SceneObject, BubbleAdIcon),
        (engine::Label, CountText))

 public:
  /// Creates a bubble around the item's picture.
  static BubbleNode& Around(engine::Image& item);
  /// Returns the picture for the bubble's type.
  static std::string PictureOf(const MergeItemStatusModel& bubble);
  /// Returns "1/2" for the ads watched so far if the bubble takes several, or else "".
  static std::string AdsWatchedText(const MergeItemStatusModel& bubble);

  void Show(const MergeItemStatusModel& bubble);
  /// Hides the bubble and stops the item's movement.
  void Hide();
  /// Lets the item and its bubble rise and fall from now on, beginning at the bottom.
  void StartBubbleEffect();
  bool IsShown() const { return Object().Active(); }
  /// Shows the time left.
  engine::Image& Ring() const { return *TimeLeft; }

 private:
  void Float(float height);

  engine::Ref<engine::Image> item_;
  engine::Vec2 place_;  ///< position of the item at rest
  engine::TweenHandle floating_;
};

}  // namespace game
