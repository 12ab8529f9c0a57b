#pragma once

#include <functional>

#include "engine/ui/graphics/Image.h"
#include "game/ui/counters/BaseCurrentCell.h"

namespace game {

/// The merge level, and how far the next one is. Its star shines while the level pass has a reward; it leads there.
class LevelCurrentCell : public BaseCurrentCell {
  PARTS((engine::Image, LevelProcess), (engine::Image, LevelStar), (engine::Label, LevelText))

 public:
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

  /// The ring goes on to where the player stands now, or once round for a new level.
  void FinishTaskUpdateProcess(std::function<void()> call = {});
  void ClickLevelPass();

 private:
  void Refresh();
  void OnChanged(engine::Args&) { Refresh(); }
};

}  // namespace game
