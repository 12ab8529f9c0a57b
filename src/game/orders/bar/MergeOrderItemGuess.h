#pragma once

#include "game/orders/bar/MergeOrderItem.h"

namespace game {

/// The picture of a riddle, made of one part for each thing that it asks for. What is not there yet stays dark.
class GuessPicture : public engine::Component {
  PARTS((engine::Several<engine::Image>, PartItems))

 public:
  void Fresh(const DRMergeOrderGuess& riddle, const std::vector<std::string>& needs);
};

/// A guest who speaks in riddles: he shows a picture, and what he asks for can't be seen until it is there.
class MergeOrderItemGuess : public MergeOrderItem {
  PARTS((GuessPicture, GuessHeadItems))
  CLICKS(OnOpenGuess)

 public:
  void Fresh(const ShownOrder& order) override;
  void OnOpenGuess();
};

}  // namespace game
