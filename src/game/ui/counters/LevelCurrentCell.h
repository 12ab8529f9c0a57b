#pragma once

#include <functional>

#include "engine/ui/graphics/Image.h"
#include "game/ui/counters/BaseCurrentCell.h"

namespace game {

/// The merge level, and how far the next one is.
class LevelCurrentCell : public BaseCurrentCell {
  PARTS((engine::Image, LevelProcess), (engine::Label, LevelText))

 public:
  void OnEnabled() override;
  void OnDisabled() override;

  /// The ring goes on to where the player stands now, or once round for a new level.
  void FinishTaskUpdateProcess(std::function<void()> call = {});

 private:
  void Refresh();
  void OnChanged(engine::Args&) { Refresh(); }
};

}  // namespace game
