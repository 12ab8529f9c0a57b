#pragma once

#include <string>

#include "engine/anim/Tween.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/merge/board/records/MergeItemStatusModel.h"

namespace game {

/// The bubble around a thing, with the time that it has left. Both float together.
class BubbleNode : public engine::Component {
  PARTS((engine::Image, bubbleImage), (engine::Image, TimeLeft), (engine::SceneObject, BubbleAdIcon),
        (engine::Label, countText))

 public:
  /// A new one around that picture of the thing.
  static BubbleNode& Around(engine::Image& thing);
  /// Its kind is seen by its picture.
  static std::string PictureOf(const MergeItemStatusModel& bubble);
  /// "1/2" films seen for one that takes several; "" for others.
  static std::string FilmsSeen(const MergeItemStatusModel& bubble);

  void Show(const MergeItemStatusModel& bubble);
  /// The thing lies still again.
  void Hide();
  bool IsShown() const { return Object().Active(); }

 private:
  void Float(float height);

  engine::Ref<engine::Image> thing_;
  engine::Vec2 place_;  ///< of the thing when it lies still
  engine::TweenHandle floating_;
};

}  // namespace game
