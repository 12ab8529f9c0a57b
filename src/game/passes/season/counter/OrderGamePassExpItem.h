#pragma once

#include "game/core/services/EventManager.h"
#include "game/orders/bar/SideCard.h"

namespace game {

struct GamePassTaskModel;

/// The pass beside the guests: how far the next level is. When a task goes on it tells of that for a moment.
class OrderGamePassExpItem : public SideCard {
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
  engine::Routine Tell(const GamePassTaskModel& task);

  engine::RoutineHandle telling_;
};

}  // namespace game
