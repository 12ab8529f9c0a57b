#pragma once

#include <string>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/data/rows/StoryRows.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Shown when the player lacks a finished tool for a task. Tells which one and where it comes from, and leads there.
class NotEnoughItemDialog : public BaseDialog {
  PARTS((engine::Image, Icon), (engine::Label, CostItemSum), (engine::SceneObject, Coins))
  CLICKS(ShowCostItem, ShowToolBox, OnClickPlay, OnClickTip)

 public:
  static void Open(const DRTaskList& task);
  static engine::Value Sample();

  void ShowCostItem();
  void ShowToolBox();
  void OnClickPlay();
  void OnClickTip();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void ShowCoins();
  void OnCoins(engine::Args&) { ShowCoins(); }

  int price_ = 0;
  std::string missing_;
};

}  // namespace game
