#pragma once

#include <functional>
#include <utility>

#include "engine/ui/PointerHandlers.h"
#include "engine/ui/controls/ScrollView.h"

namespace game {

/// Belongs beside a ScrollView. Reports the direction of a drag when the finger is lifted.
class ScrollContent : public engine::Component, public engine::DragHandler {
 public:
  /// Down and Right lead to later rows and columns: the finger moved up, or to the left.
  enum class Direction { None, Up, Down, Left, Right };
  using EndDragAction = std::function<void(Direction vertical, Direction horizontal)>;

  void SetEndDragAction(EndDragAction action) { endDragAction_ = std::move(action); }

  void OnBeginDrag(const engine::Pointer&) override { vertical_ = horizontal_ = Direction::None; }
  void OnDrag(const engine::Pointer& pointer) override;
  void OnEndDrag(const engine::Pointer&) override;

 private:
  EndDragAction endDragAction_;
  Direction vertical_ = Direction::None, horizontal_ = Direction::None;
};

/// Scrolls at once until the item is visible or, with `centre`, as close to the middle as the list allows.
void ScrollTo(engine::ScrollView& view, const engine::SceneObject& item, bool centre);
/// Scrolls smoothly until the whole item is visible, so that an item doesn't jump away when it is tapped.
void GlideTo(engine::ScrollView& view, const engine::SceneObject& item);

}  // namespace game
