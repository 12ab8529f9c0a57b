#pragma once

#include "game/ui/UGuiForm.h"

namespace game {

struct DressUpSectionModel;

/// The page over the stage, as all who show something there know it: it makes room for them, lifts its counters above
/// their dialogs and shows how far the player has come.
class HomePage : public UGuiForm {
 public:
  /// None while it is not open.
  static HomePage* Find();

  /// At home all entries are there; while somebody is dressed anew, the finished tasks.
  enum MainFormStatus { Home, DressUp };
  virtual MainFormStatus CurrentStatus() const = 0;

  /// What belongs to the present status slides in or away.
  virtual void ShowPanels(std::function<void()> done = {}) = 0;
  virtual void HidePanels(std::function<void()> done = {}) = 0;
  /// Something is shown there now.
  virtual bool MakesRoom() = 0;
  /// A paid task is shown on the stage: there may be something to choose first.
  virtual void RouteToSkinView(const DressUpSectionModel& task) = 0;

  /// The bar of the chapter grows to where the player stands now.
  virtual void UpdateTaskProgress() = 0;
  /// The same for the merge level.
  virtual void UpdateExpProgress(std::function<void()> call = {}) = 0;
  /// The wardrobe has just opened: its button comes, and a picture flies to it.
  virtual void ShowWardrobeBtn(const engine::SceneObject& from) = 0;

  /// Lifts all counters above a form that changes them.
  virtual void HighlightCounters(int sortingOrder, int formId) = 0;
  virtual void RemoveHighlightOfCounters() = 0;
};

}  // namespace game
