#pragma once

#include <functional>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/Binding.h"
#include "game/data/rows/DressRows.h"
#include "game/data/rows/StoryRows.h"

namespace game {

/// One of the looks that a task offers.
class HomeTaskSkinCell : public engine::Component {
  PARTS((engine::Image, BgImage), (engine::Image, ContenImage), (engine::SceneObject, Glow),
        (engine::SceneObject, Tick), (engine::SceneObject, CrownImage), (engine::SceneObject, LockGameObject),
        (engine::SceneObject, Finger))
  CLICKS(Click)

 public:
  using Action = std::function<void(const DRSkinList&)>;

  void RefreshUI(const DRSkinList& skin, bool isSelected, const DRTaskList& task);
  void SetSelect(bool isSelected);
  void SetClickAction(Action action) { clickAction_ = std::move(action); }
  /// Shows a hand that taps the cell.
  void ShowFinger(bool show);
  void CleanFinger() { ShowFinger(false); }
  void Click();
  /// nullptr until RefreshUI() is called.
  const DRSkinList* CellData() const { return cellData_; }

 private:
  const DRSkinList* cellData_ = nullptr;
  const DRTaskList* taskData_ = nullptr;
  Action clickAction_;
};

}  // namespace game
