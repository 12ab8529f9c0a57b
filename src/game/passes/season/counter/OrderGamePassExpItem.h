#pragma once

#include "game/core/services/EventManager.h"
#include "game/orders/bar/SmallSideCard.h"

namespace game {

struct GamePassTaskModel;

/// The pass's card beside the guests. It shows the progress towards the next level, and for a moment each task on which
/// the player has made progress.
class OrderGamePassExpItem : public SmallSideCard {
  PARTS((engine::Several<engine::Image>, taskIcons))
  CLICKS(OnClick)

 public:
  void OnEnabled() override;
  void OnDisabled() override;
  void Fresh() override;
  std::set<EventId> Changes() const override { return {EventId::PassTaskAdded}; }
  void OnClick();

 private:
  void OnTaskAdded(engine::Args& args);
  void ShowLevel();
  engine::Routine ShowTask(const GamePassTaskModel& task);

  engine::RoutineHandle showingTask_;
};

}  // namespace game
