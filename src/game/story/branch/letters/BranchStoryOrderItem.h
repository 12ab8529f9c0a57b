#pragma once

#include "game/orders/bar/SmallSideCard.h"

namespace game {

struct DRMBranchStory;

/// The card beside the guests for a letter that needs items. It shows the first missing item, and a tap opens the
/// letters. Once the player has all items, the letter can be read.
class BranchStoryOrderItem : public SmallSideCard {
  CLICKS(OnClick)

 public:
  void Fresh() override;
  std::set<EventId> Changes() const override { return {EventId::BranchStoryChanged}; }
  std::vector<std::string> Needs() const override { return needs_; }
  engine::SceneObject* ReadyButton() const override { return isReady_ ? &Object() : nullptr; }

  void OnClick();

 private:
  void Show(const DRMBranchStory& letter);

  std::vector<std::string> needs_;
  bool isReady_ = false;
};

}  // namespace game
