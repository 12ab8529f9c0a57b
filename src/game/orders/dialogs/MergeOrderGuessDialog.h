#pragma once

#include <string>

#include "game/orders/bar/MergeOrderItemGuess.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// An item of a riddle. While the player doesn't have it, it is only a question mark, with the box that gives it.
class MergeOrderGuessHintItem : public engine::Component {
  PARTS((engine::SceneObject, doneBg), (engine::SceneObject, done), (engine::Image, needIconImage),
        (engine::SceneObject, hintBox), (engine::Image, hintBoxIconImage))

 public:
  void Fresh(const std::string& configId, bool isDone);

 private:
  void ShowBox(int itemType);
};

/// Helps with a riddle: shows its text, its picture and where the items come from. Opened with the order's id.
class MergeOrderGuessDialog : public BaseDialog {
  PARTS((engine::Label, titleText), (engine::Label, hintText),
        (engine::Several<MergeOrderItemGuessHeadItem>, guessHeadRoot),
        (engine::Several<MergeOrderGuessHintItem>, guessHintItems))

 public:
  static void Open(int orderId);
  static engine::Value Sample();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

}  // namespace game
