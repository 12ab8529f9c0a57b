#pragma once

#include <functional>
#include <optional>
#include <utility>
#include <vector>

#include "engine/ui/PointerHandlers.h"
#include "game/merge/screens/MergeUIBase.h"
#include "game/ui/widgets/MergeMessageHandler.h"

namespace game {

/// A board to play on, the player's own or that of an event. One tap selects an item, the next one uses it, and items
/// can be dragged onto each other. Touches are received by the cells.
class MergeUI : public MergeUIBase,
                public engine::PressHandler,
                public engine::ClickHandler,
                public engine::DragHandler {
  PARTS((engine::SceneObject, DropMark), (engine::Optional<MergeMessageHandler>, MessageHandler))

 public:
  /// Called when an item is dropped outside the board, at this pixel. Returns true if the item was taken.
  std::function<bool(Cell&, engine::Vec2)> TakeDropped = [](Cell&, engine::Vec2) { return false; };
  /// Sends the pixel under the finger while it holds an item, and std::nullopt when it lets go.
  engine::Signal<std::optional<engine::Vec2>> HeldAt;
  /// The storage button. Finished tools fly there.
  engine::Ref<engine::SceneObject> Drawer;
  /// The character that eats beside the board, and the signal that they have eaten.
  engine::Ref<engine::SceneObject> Mouth;
  engine::Signal<> Eaten;

  /// Sent after a tap on the selected item, whatever came of it.
  engine::Signal<const ItemRecord&> Used;
  /// Sent when a box has dropped an event item as well, with its config id and the box's cell.
  engine::Signal<const std::string&, const engine::SceneObject&> Dropped;

  // While a guide shows something, only these cells react to touches, and usually nothing can be stored

  enum class Storing { Refused, Allowed };
  void StartGuideOn(std::vector<const Cell*> cells, Storing storing = Storing::Refused);
  void EndGuide() { guided_.reset(); }
  bool InGuideMode() const { return guided_.has_value(); }

  /// Returns whether a finger is on an item.
  bool IsItemTouched() const { return touched_ || held_; }

  /// Shows a message above the board for two seconds, unless it was the last one.
  void ShowBanner(std::string_view text) const {
    if (MessageHandler) MessageHandler->ShowMessage(text);
  }

  /// Answers a touch, but not on the boards of events.
  void Vibrate() const;
  /// Does the same as a tap on the selected item.
  void TriggerItemClick();
  /// Shows the result of such a tap, or of a button that does the same.
  void Answer(MergeItem& item, const TapResult& result);
  /// Does the same as letting go of the item from `from`. `goal` is the cell under the finger, if any.
  void Drop(Cell& from, Cell* goal);

  void OnEnabled() override;
  void OnDisabled() override;
  void OnPointerDown(const engine::Pointer& pointer) override;
  void OnPointerUp(const engine::Pointer& pointer) override;
  void OnPointerClick(const engine::Pointer& pointer) override;
  void OnBeginDrag(const engine::Pointer& pointer) override;
  void OnDrag(const engine::Pointer& pointer) override;
  void OnEndDrag(const engine::Pointer& pointer) override;

 protected:
  void OnRefreshed() override;
  bool IsLifted(const Cell& cell) const override { return held_ && &held_->CurrentSlot() == &cell; }

 private:
  bool IsTouchable(const Cell& cell) const;
  /// Returns whether a guide is waiting for a drag. A tap might use up the item that it needs.
  bool MayOnlyDrag() const;
  /// Returns nullptr if no cell there reacts to touches.
  Cell* FindTouchableCell(engine::Vec2 pixel) const;
  void Click(Cell& cell);
  /// Shakes the item in the cell, or else the lock.
  void Shake(const Cell& cell) const;
  void Use(MergeItem& item);
  void PullFromBoxes();
  /// Runs a box that empties itself.
  engine::Routine PullFrom(MergeItem& box);

  // MergeUIDrags.cpp

  void PickUp(MergeItem& item);
  /// Ends the drag.
  void LetGo();
  /// Returns whether the drag was cancelled, or a dialog has covered the board meanwhile.
  bool IsInterrupted(const engine::Pointer& pointer) const;
  /// Returns the cell where the item would merge if dropped here. If it touches several, the last one counts.
  Cell* FindMergeTarget(const MergeItem& item, engine::Vec2 place) const;
  bool MergesWith(const MergeItem& item, const Cell& cell) const;
  bool CanDropOn(const Cell& cell) const;
  /// Rings the item under the finger if the held one would merge with it, and marks the cell where it would land.
  void ShowTarget(const Cell* under, const Cell* goal);

  std::optional<std::vector<const Cell*>> guided_;
  Storing storing_ = Storing::Allowed;  ///< applies only during a guide
  engine::Ref<MergeItem> touched_, held_, target_;
};

}  // namespace game
