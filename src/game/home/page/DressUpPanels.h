#pragma once

#include <cstdint>
#include <functional>

#include "engine/base/run/DateTime.h"
#include "engine/ui/layout/Binding.h"
#include "game/tasks/cells/HomeTaskCell.h"
#include "game/tasks/cells/TabBarBtn.h"
#include "game/ui/SlidingPanels.h"

namespace game {

/// Lists finished tasks whose looks can be changed. These panels replace all others on the home page. One tab has
/// clothes and the other the face; for a room, they have the walls and the furniture.
class DressUpPanels : public engine::Component {
  PARTS((engine::SceneObject, BackToMainBtn), (engine::SceneObject, RightDressUpSrollView),
        (engine::SceneObject, TabBarView), (TabBarBtn, ClothTab), (TabBarBtn, MakeUpTab),
        (engine::SceneObject, UnlockArea), (engine::SceneObject, RightBarView), (HomeTaskCell, HomeTaskCell_),
        (engine::SceneObject, LockIcon))
  CLICKS(ClickDressUpScene, ClickMakeUpScene, ClickBackToHomeBtn, ClickRightLockedPanel)

 public:
  /// Returns whether any look can be changed, of a person or a room.
  static bool HasUnlockedTask();

  void OnCreated() override;
  SlidingPanels& Panels() { return panels_; }

  /// Opens the tab that was used last.
  void Begin();
  /// Moves the camera to what the current tab is about.
  void AimCamera() const;
  void End();
  int TabBarSelectIndex() const { return tab_; }

  std::function<void()> onBack;
  std::function<void(const DressUpSectionModel&)> onChosen;

 private:
  void ClickDressUpScene() { Choose(0); }
  void ClickMakeUpScene() { Choose(1); }
  void ClickBackToHomeBtn() { onBack(); }
  static void ClickRightLockedPanel();
  void Choose(int tab);
  void Select(int tab);
  void RefreshTaskList(int sceneType);
  void OnTask(const DressUpSectionModel& task);
  void ReportPageTime() const;

  SlidingPanels panels_, list_{"drawerSlide"};
  int tab_ = 0;
  engine::UnixTime tabOpenedAt_;
};

}  // namespace game
