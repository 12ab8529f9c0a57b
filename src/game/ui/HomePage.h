#pragma once

#include <functional>

#include "game/ui/UGuiForm.h"

namespace game {

class BaseCurrentCell;
struct DressUpSectionModel;

/// What a dialog may lift above itself from the home page. `Merge` is the button that leads to the counter.
enum class TopBarItem { Energy, Lives, Diamonds, Coins, Merge, Level, Shop };
inline constexpr TopBarItem kTopBarItems[] = {TopBarItem::Energy, TopBarItem::Lives, TopBarItem::Diamonds,
                                              TopBarItem::Coins,  TopBarItem::Merge, TopBarItem::Level,
                                              TopBarItem::Shop};

/// The home page over the stage, as the other rooms know it. It makes room for what they show there, lifts its counters
/// above their dialogs and shows the player's progress.
class HomePage : public UGuiForm {
 public:
  /// Returns nullptr if the page is not open.
  static HomePage* Find();
  /// Whether the player is looking at the page, without being busy with a task.
  static bool IsFree();

  // These do nothing if the page is not open
  /// Lifts the item to that sorting order. A tap on it closes the form `formType`; if that is 0, taps go through to
  /// what lies below.
  static void HighlightTopBarItem(int sortingOrder, TopBarItem item, int formType);
  static void RemoveHighlightTopBarItem(TopBarItem item);
  /// Keeps what the form has lifted just above it when its own order has changed.
  static void FollowForm(int sortingOrder, int formType);
  /// Lifts the lives and the gems at once.
  static void HighlightLiveAndDiamondBar(int sortingOrder, int formType);
  static void RemoveHighlightOfLiveAndDiamondBar();

  /// Home has all entries. DressUp, where a character is dressed again, has the finished tasks.
  enum MainFormStatus { Home, DressUp };
  virtual MainFormStatus CurrentStatus() const = 0;
  /// Returns the tab of the looks that was used last: 0 for clothes, 1 for the face.
  virtual int TabBarSelectIndex() const = 0;

  /// Slide the panels of the current status in or out.
  virtual void ShowPanels(std::function<void()> done = {}) = 0;
  virtual void HidePanels(std::function<void()> done = {}) = 0;
  /// Slides the counter of the gems in or out again while the other panels are hidden.
  virtual void ShowDiamonds(bool show) = 0;
  /// Whether the panels are hidden, because something is shown on the stage.
  virtual bool ArePanelsHidden() = 0;
  /// Opens the task dialog.
  virtual void ShowTaskDialog() = 0;
  /// Shows a paid task on the stage. The player may have to choose a look first.
  virtual void RouteToSkinView(const DressUpSectionModel& task) = 0;
  /// Shows the last paid task on the stage if the game ended before its look was chosen. Returns whether there is one.
  virtual bool ShowUnchosenTask() = 0;

  /// Animates the progress bar of the chapter to its current value.
  virtual void UpdateTaskProgress() = 0;
  /// The same for the merge level.
  virtual void UpdateExpProgress(std::function<void()> call = {}) = 0;
  /// Shows the button of the wardrobe, which was just unlocked, and a trail of light that flies there.
  virtual void ShowWardrobeBtn(const engine::SceneObject& from) = 0;

 protected:
  /// Returns nullptr if the page doesn't show that item.
  virtual BaseCurrentCell* CellOf(TopBarItem item) const = 0;
};

}  // namespace game
