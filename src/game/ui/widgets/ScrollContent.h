#pragma once

#include <functional>
#include <utility>

#include "engine/ui/PointerHandlers.h"
#include "engine/ui/controls/ScrollView.h"

namespace game {

/// Stands beside a ScrollView and tells, when the finger leaves, which way it was moving.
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

/// Scrolls at once so far that the item can be seen, or stands in the middle as far as the list allows.
void ScrollTo(engine::ScrollView& view, const engine::SceneObject& item, bool centre);
/// Glides so far that the whole item can be seen: what a finger has just tapped doesn't jump away from it.
void GlideTo(engine::ScrollView& view, const engine::SceneObject& item);

}  // namespace game
