#pragma once

#include <functional>

#include "engine/ui/graphics/Image.h"
#include "game/ui/counters/BaseCurrentCell.h"

namespace game {

/// The merge level and the progress to the next one, as of the last experience that has arrived. Opens the level pass;
/// the star shines while that has a reward.
class LevelCurrentCell : public BaseCurrentCell {
  PARTS((engine::Image, LevelProcess), (engine::Image, LevelStar), (engine::Label, LevelText))

 public:
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;
  /// Only lifts the counter while it leads to the level pass.
  void Highlight(int sortingOrder, int formId) override;
  void RemoveHightlight(bool isAutoClose) override;

  /// Animates the ring to the current progress, or to its end if the player has reached a new level.
  void FinishTaskUpdateProcess(std::function<void()> call = {});
  void ClickLevelPass();

 private:
  void Refresh();
  void ShowStar();
  void OnClaimed(engine::Args&) { Refresh(); }
};

}  // namespace game
