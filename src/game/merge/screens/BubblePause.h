#pragma once

#include <cstdint>
#include <vector>

#include "engine/scene/Component.h"
#include "game/core/services/EventManager.h"
#include "game/merge/board/records/MergeItemStatusModel.h"

namespace game {

/// Bubbles on the player's board lose no time while he is in the store. Who could not pay for the dearest one and comes
/// back with more gems finds them as fresh as new.
class BubblePause : public engine::Component {
 public:
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  struct Held {
    ItemRecord bubble;
    int64_t secondsLeft;
  };

  void OnFormOpened(engine::Args& args);
  void OnFormClosed(engine::Args& args);
  engine::Routine Hold();
  void KeepTime() const;
  void Release();

  std::vector<Held> held_;
  int gems_ = 0;  ///< that he had when he went
  engine::RoutineHandle holding_;
};

}  // namespace game
