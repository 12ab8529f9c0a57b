#pragma once

#include "game/passes/track/PassLevelItem.h"
#include "game/passes/track/PooledTrack.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// A page with a track of rewards, which it refreshes when a reward is claimed or unlocked. It has no panel that could
/// pop up, so it fades in and out.
class TrackPage : public BaseDialog {
  PARTS((PooledTrack, LevelList), (PassLevelItem, LevelItem), (engine::SceneObject, VerticalLevelProgress),
        (engine::SceneObject, ScrollCenter))

 public:
  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;

  /// Returns the item that shows `level`, or nullptr if the level is out of view.
  PassLevelItem* GetLevelPassItem(int level) const;

 protected:
  virtual RewardTrack& Track() const = 0;
  /// Shows the levels in view again. Override this if a claim or a purchase changes more than that.
  virtual void RefreshDisplayedItem();
  virtual void OnCentreChanged(int /*row*/) {}
  void CentreOn(int level);
  /// The level in the middle.
  int CentreLevel() const { return LevelList->Centre() + Track().FirstLevel(); }
  /// Draws the line along the levels up to `level`; 3.5 is halfway to level 4.
  void ShowLine(float level);
  /// Returns the distance from the top of the list to `level`.
  float DistanceTo(float level) const {
    return LevelList->DistanceTo(level - static_cast<float>(Track().FirstLevel()));
  }

  bool NeedAnimation() const override { return false; }
  engine::Routine Appear() override;
  engine::Routine Vanish() override;
};

}  // namespace game
