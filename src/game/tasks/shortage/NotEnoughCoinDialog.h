#pragma once

#include "game/data/rows/StoryRows.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Shown when the player has too few coins for a task. Leads to the counter or to the store.
class NotEnoughCoinDialog : public BaseDialog {
  PARTS((engine::SceneObject, Panel), (engine::SceneObject, Have), (engine::SceneObject, Botton))
  CLICKS(OnClickStart, OnClickStore, OnClickClose)

 public:
  static void Open(const DRTaskList& task);
  static engine::Value Sample();

  void OnInit(const engine::Value& userData) override;

  void OnClickStart();
  void OnClickStore();
  void OnClickClose();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void ShowHeld();
  /// The player may have bought coins in the store.
  void OnCoins(engine::Args&);

  int price_ = 0;
  float fullHeight_ = 0;
};

}  // namespace game
