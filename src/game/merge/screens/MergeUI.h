#pragma once

#include <functional>
#include <optional>
#include <utility>
#include <vector>

#include "engine/ui/PointerHandlers.h"
#include "game/merge/screens/MergeUIBase.h"
#include "game/merge/screens/tips/MergeMessageHandler.h"

namespace game {

/// A board to play on, the player's own or that of an event: a tap chooses a thing, the next one uses it, and things
/// are dragged onto each other. The cells take the fingers.
class MergeUI : public MergeUIBase,
                public engine::PressHandler,
                public engine::ClickHandler,
                public engine::DragHandler {
  PARTS((engine::SceneObject, DropMark), (engine::Optional<MergeMessageHandler>, MessageHandler))

 public:
  /// Asked when a thing is dropped outside the board, at that pixel. True if it was taken.
  std::function<bool(Cell&, engine::Vec2)> TakeDropped = [](Cell&, engine::Vec2) { return false; };
  /// The pixel under the finger while it holds a thing; none when it lets go.
  engine::Signal<std::optional<engine::Vec2>> HeldAt;
  /// Where things are put away.
  engine::Ref<engine::SceneObject> Drawer;
  /// Finished tools fly there: they wait at home.
  engine::Ref<engine::SceneObject> WayHome;
  /// Whoever eats beside the board, and that he has.
  engine::Ref<engine::SceneObject> Mouth;
  engine::Signal<> Eaten;

  /// A tap on the chosen thing, whatever came of it.
  engine::Signal<const ItemRecord&> Used;
  /// A box there has also let fall that thing of an event.
  engine::Signal<const std::string&, const engine::SceneObject&> Dropped;

  // A guide shows something: fingers reach nothing but these cells, and mostly nothing can be put away

  enum class Putting { Refused, Allowed };
  void StartGuideOn(std::vector<const Cell*> cells, Putting away = Putting::Refused);
  void EndGuide() { guided_.reset(); }
  bool InGuideMode() const { return guided_.has_value(); }

  /// As a tap on the chosen thing does.
  void TriggerItemClick();
  /// Shows what that tap has done, or a button that does as much with a thing.
  void Answer(MergeItem& item, const TapResult& result);
  /// As when a finger lets go of what lies in `from`. `goal`: the cell where it did, if any.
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

 private:
  bool IsReached(const Cell& cell) const;
  /// A guide wants a thing there or there: a tap would use it up.
  bool MayOnlyDrag() const;
  /// None where fingers reach nothing.
  Cell* ReachedAt(engine::Vec2 pixel) const;
  void Click(Cell& cell);
  /// What lies there, or its lock, shakes its head.
  void Shake(const Cell& cell) const;
  void Use(MergeItem& item);
  void PullFromBoxes();
  /// A box that empties itself.
  engine::Routine PullFrom(MergeItem& box);

  // MergeUIDrags.cpp

  /// The finger has moved more than it trembles.
  static bool Strays(const engine::Pointer& pointer);
  void PickUp(const engine::Pointer& pointer);
  /// The hand is empty again.
  void LetGo();
  /// The finger was lost, or a dialog has come between it and the board.
  bool IsInterrupted(const engine::Pointer& pointer) const;
  /// Where a thing merges that is let go there: of several cells that it touches, the last.
  Cell* FindMergeTarget(const MergeItem& item, engine::Vec2 place) const;
  bool TakesDrop(const Cell& cell) const;
  /// What is held would do something there.
  bool WorksOn(const Cell& cell) const;
  void ShowTarget(const Cell* target, const Cell* under);

  std::optional<std::vector<const Cell*>> guided_;
  Putting away_ = Putting::Allowed;  ///< while guided
  engine::Ref<MergeItem> touched_, held_, ringed_;
  bool lifted_ = false;  ///< the finger has moved enough, and what it holds with it
};

}  // namespace game
