#pragma once

#include "game/orders/bar/MergeOrderItem.h"

namespace game {

/// The picture of a riddle, with a part for each item that the order asks for. Parts can stay dark until the player has
/// the item.
class MergeOrderItemGuessHeadItem : public engine::Component {
  PARTS((engine::Several<engine::Image>, PartItems))

 public:
  void OnFreshPart(const DRMergeOrderGuess& riddle, const std::vector<std::string>& needs);
};

/// Shows the picture that the riddle names, and hides the others. Without a riddle, hides all.
void ShowRiddle(const std::vector<engine::Ref<MergeOrderItemGuessHeadItem>>& pictures, const DRMergeOrderGuess* riddle,
                const std::vector<std::string>& needs);

/// A guest with a riddle: the card shows a picture, and each item is hidden until the player has it.
class MergeOrderItemGuess : public MergeOrderItem {
  PARTS((engine::Several<MergeOrderItemGuessHeadItem>, GuessHeadItems))
  CLICKS(OnOpenGuess)

 public:
  void Fresh(const ShownOrder& order) override;
  void OnOpenGuess();
};

}  // namespace game
