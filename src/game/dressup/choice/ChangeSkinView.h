#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/anim/Tween.h"
#include "engine/ui/graphics/Label.h"
#include "game/chapter/DressUpSectionModel.h"
#include "game/tasks/cells/HomeTaskSkinCell.h"

namespace game {

/// Lets the player choose the look of a paid task. A tapped look is tried on at once, and a confirmed one is saved.
class ChangeSkinView : public engine::Component {
  PARTS((engine::SceneObject, Sheet), (engine::Label, TaskTitle), (engine::SceneObject, TaskSkinCellParent),
        (HomeTaskSkinCell, TaskSkinCell), (engine::SceneObject, SkinViewCancelBtn),
        (engine::SceneObject, IapNormalConfirmBtn), (engine::SceneObject, IapAdDiamondConfirmBtn),
        (engine::Label, ConfirmText))
  CLICKS(ConfirmChangeSkinView, AdDiamondConfirmChangeSkinView, CloseSkinView)

 public:
  /// `isAgain` means that the task was done before, so the player may cancel.
  void Open(const DressUpSectionModel& task, bool isAgain);

  void ConfirmChangeSkinView() { Confirm(""); }
  /// Confirms a locked look, which the player must first unlock with gems or an ad.
  void AdDiamondConfirmChangeSkinView();
  /// Closes the view and returns to the saved look.
  void CloseSkinView();
  bool IsOpen() const { return open_; }

  /// Returns the cells, for guides that point at them.
  std::vector<engine::SceneObject*> GetTaskSkinCells() const;

  void OnCreated() override;
  void OnEnabled() override;

 private:
  void Fill();
  void SlideIn();
  void SlideOut();
  void OnCellClick(int index, const DRSkinList& skin);
  void Select(const DRSkinList* skin);
  void Confirm(const std::string& unlockType);
  void ReportChoice(const std::string& unlockType) const;

  DressUpSectionModel task_;
  std::vector<const DRSkinList*> offered_;
  const DRSkinList* selected_ = nullptr;
  bool isAgain_ = false, open_ = false;
  engine::Vec2 restPosition_;
  engine::TweenHandle sliding_;

  // For analytics
  std::array<int, 3> taps_{};
  int chosenIndex_ = 0, firstLocked_ = -1;
  double openedAt_ = 0;
};

}  // namespace game
