#pragma once

#include "engine/anim/Tween.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/Binding.h"
#include "game/merge/board/Board.h"

namespace game {

/// A thing on the board, as its record says. Fingers go through it to the cell below.
class MergeItem : public engine::Component {
  PARTS((engine::Image, ItemIconGray), (engine::SceneObject, ChainImage), (engine::Image, ItemIcon),
        (engine::SceneObject, BoxLightning), (engine::SceneObject, RedDot), (engine::SceneObject, CDTime),
        (engine::Image, CDProgress))

 public:
  void Init(Board::Cell& cell);
  /// After every change of the record.
  void Refresh();

  const ItemRecord& Record() const { return record_; }
  Board::Cell& CurrentSlot() const { return *cell_; }
  void SetCurrentSlot(Board::Cell& cell) { cell_ = &cell; }

  // Ways to move. Places are those in the parent

  void MoveTo(engine::Vec2 place);
  /// Grows on its way.
  void FlyFrom(engine::Vec2 start, engine::Vec2 place);
  /// At once: it lies under a finger.
  void Follow(engine::Vec2 place);
  /// Gives way under a tap, however quickly the next one comes.
  void Press();

 private:
  ItemRecord record_;
  Board::Cell* cell_ = nullptr;
  engine::TweenHandle pressing_;
};

}  // namespace game
