#pragma once

#include "game/orders/bar/SideCard.h"

namespace game {

struct DRMBranchStory;

/// The letter that waits for things, beside the guests. It shows which one it misses, and a tap all of them; once it
/// has them it can be read.
class BranchStoryOrderItem : public SideCard {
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
