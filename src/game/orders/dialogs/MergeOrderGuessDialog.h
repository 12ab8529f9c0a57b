#pragma once

#include <string>

#include "game/orders/bar/MergeOrderItemGuess.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// An item of a riddle, or the box that gives it while the player doesn't have the item.
class MergeOrderGuessHintItem : public engine::Component {
  PARTS((engine::SceneObject, doneBg), (engine::Image, needIconImage), (engine::SceneObject, hintBox),
        (engine::Image, hintBoxIconImage))

 public:
  void Fresh(const std::string& configId, bool isDone);
};

/// Helps with a riddle: shows its text, its picture and where the items come from. Opened with the order's id.
class MergeOrderGuessDialog : public BaseDialog {
  PARTS((engine::Label, titleText), (engine::Label, hintText), (GuessPicture, guessHeadRoot),
        (engine::Several<MergeOrderGuessHintItem>, guessHintItems))

 public:
  static void Open(int orderId);
  static engine::Value Sample();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

}  // namespace game
