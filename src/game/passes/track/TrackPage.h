#pragma once

#include "game/passes/track/PassLevelItem.h"
#include "game/passes/track/PooledTrack.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// A page with a track of rewards, which follows whatever is taken and unlocked. It has no sheet that could spring up,
/// so it fades.
class TrackPage : public BaseDialog {
  PARTS((PooledTrack, LevelList), (PassLevelItem, LevelItem), (engine::SceneObject, VerticalLevelProgress),
        (engine::SceneObject, ScrollCenter))

 public:
  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;

  /// None while that level is out of view.
  PassLevelItem* GetLevelItem(int level) const;

 protected:
  virtual RewardTrack& Track() const = 0;
  /// What was bought or taken may change more than the levels in view.
  virtual void RefreshDisplayedItem();
  virtual void OnCentreChanged(int /*row*/) {}
  void CentreOn(int level);
  /// The level in the middle.
  int CentreLevel() const { return LevelList->Centre() + Track().FirstLevel(); }
  /// The line along the levels ends there; 3.5 is half the way to level 4.
  void ShowLine(float level);
  /// From the upper end of the list to that level.
  float DownTo(float level) const { return LevelList->DownTo(level - static_cast<float>(Track().FirstLevel())); }

  bool NeedAnimation() const override { return false; }
  engine::Routine Appear() override;
  engine::Routine Vanish() override;
};

}  // namespace game
