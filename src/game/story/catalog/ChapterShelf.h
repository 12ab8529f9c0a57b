#pragma once

#include <functional>

#include "engine/anim/Tween.h"
#include "engine/ui/PointerHandlers.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/layout/Binding.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/ui/widgets/ScrollContent.h"

namespace game {

/// A scrolling list of chapters. Its first child is copied for each row. The list always comes to rest with a chapter
/// at its upper edge; the last chapter is seen below the one before it. While it is dragged, it has no ends.
class ChapterShelf : public engine::Component, public engine::DragHandler {
  PARTS((engine::SceneObject, chapterParentRT))

 public:
  FIELDS((float, Pitch))  // from one row to the next

  void OnCreated() override;

  void Fill(int count, const std::function<void(int, engine::SceneObject&)>& show);
  int Count() const { return count_; }
  /// Returns the cell of a row.
  template <class Cell>
  Cell& At(int row) const {
    return engine::RequirePart<Cell>(chapterParentRT->Child(row));
  }

  /// Moves to the row at once, without an animation.
  void JumpTo(int row);
  void MoveTo(int row, float seconds = 0.3f, engine::Ease ease = engine::Ease::InOutCircular);
  /// Sets a function that is called with the row at which the list comes to rest after a drag.
  void SetSettled(std::function<void(int)> settled) { settled_ = std::move(settled); }

  void OnBeginDrag(const engine::Pointer& pointer) override;

 private:
  engine::ScrollView& View() const { return engine::RequirePart<engine::ScrollView>(Object()); }
  int LastStop() const { return std::max(count_ - 2, 0); }
  float HeightOf(int row) const { return Pitch * static_cast<float>(std::min(row, LastStop())); }
  void OnChapterListDragEnd(ScrollContent::Direction direction);

  int count_ = 0;
  std::function<void(int)> settled_;
};

}  // namespace game
