#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/anim/Tween.h"
#include "engine/ui/graphics/Label.h"
#include "game/chapter/DressUpSectionModel.h"
#include "game/tasks/cells/HomeTaskSkinCell.h"
#include "game/ui/counters/BaseCurrentCell.h"

namespace game {

/// On the home page: how a task that was paid shall look. What is tapped is worn at once, and kept when the player says
/// so.
class ChangeSkinView : public engine::Component {
  PARTS((DiamondCurrentCell, Diamond), (engine::SceneObject, Sheet), (engine::Label, TaskTitle),
        (engine::SceneObject, TaskSkinCellParent), (HomeTaskSkinCell, TaskSkinCell),
        (engine::SceneObject, SkinViewCancelBtn), (engine::SceneObject, IapNormalConfirmBtn),
        (engine::SceneObject, IapAdDiamondConfirmBtn), (engine::Label, ConfirmText))
  CLICKS(ConfirmChangeSkinView, AdDiamondConfirmChangeSkinView, CloseSkinView)

 public:
  /// `isAgain`: the task was done before, and the player may leave it as it was.
  void Open(const DressUpSectionModel& task, bool isAgain);

  void ConfirmChangeSkinView() { Confirm(""); }
  /// First the look has to be opened, for gems or a film.
  void AdDiamondConfirmChangeSkinView();
  /// As it was before.
  void CloseSkinView();
  bool IsOpen() const { return open_; }

  /// For guides.
  std::vector<engine::SceneObject*> GetTaskSkinCells() const;

  void OnCreated() override;

 private:
  void Fill();
  void SlideIn();
  void SlideOut();
  void OnCell(int index, const DRSkinList& skin);
  void Select(const DRSkinList* skin);
  void Confirm(const std::string& unlockType);
  void TellChoice(const std::string& unlockType) const;

  DressUpSectionModel task_;
  std::vector<const DRSkinList*> offered_;
  const DRSkinList* selected_ = nullptr;
  bool isAgain_ = false, open_ = false;
  engine::Vec2 rest_;
  engine::TweenHandle sliding_;

  // For the records
  std::array<int, 3> taps_{};
  int chosenIndex_ = 0, firstLocked_ = -1;
  double openedAt_ = 0;
};

}  // namespace game
