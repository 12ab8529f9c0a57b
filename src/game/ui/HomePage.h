#pragma once

#include "game/ui/UGuiForm.h"

namespace game {

struct DressUpSectionModel;

/// The home page over the stage, as the other rooms know it. It makes room for what they show there, raises its
/// counters above their dialogs and shows the player's progress.
class HomePage : public UGuiForm {
 public:
  /// Returns nullptr if the page is not open.
  static HomePage* Find();

  /// Home has all entries. DressUp, where a character is dressed again, has the finished tasks.
  enum MainFormStatus { Home, DressUp };
  virtual MainFormStatus CurrentStatus() const = 0;

  /// Slide the panels of the current status in or out.
  virtual void ShowPanels(std::function<void()> done = {}) = 0;
  virtual void HidePanels(std::function<void()> done = {}) = 0;
  /// Whether the panels are hidden, because something is shown on the stage.
  virtual bool ArePanelsHidden() = 0;
  /// Shows a paid task on the stage. The player may have to choose a look first.
  virtual void RouteToSkinView(const DressUpSectionModel& task) = 0;

  /// Animates the progress bar of the chapter to its current value.
  virtual void UpdateTaskProgress() = 0;
  /// The same for the merge level.
  virtual void UpdateExpProgress(std::function<void()> call = {}) = 0;
  /// Shows the button of the wardrobe, which was just unlocked, and a picture that flies there.
  virtual void ShowWardrobeBtn(const engine::SceneObject& from) = 0;

  /// Raises all counters above a form that changes them.
  virtual void HighlightCounters(int sortingOrder, int formId) = 0;
  virtual void RemoveHighlightOfCounters() = 0;
};

}  // namespace game
