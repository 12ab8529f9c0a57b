#pragma once

#include <functional>
#include <string_view>

#include "engine/base/links/Signal.h"
#include "engine/ui/PointerHandlers.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/screens/MergeItem.h"
#include "game/merge/screens/MergeSlot.h"

namespace game {

/// The board on the screen. Its cells take the fingers; the things on them follow the records, whoever changes those.
class MergeUI : public engine::Component, public engine::ClickHandler, public engine::DragHandler {
  PARTS((engine::SceneObject, Slots), (engine::SceneObject, Items), (engine::SceneObject, Effects),
        (engine::SceneObject, Selected), (engine::SceneObject, SelectedGlow), (MergeSlot, SlotTemplate),
        (MergeItem, ItemTemplate))

 public:
  using Cell = Board::Cell;

  /// The chosen cell, or none. Also when what lies there is no longer the same.
  engine::Signal<Cell*> Chosen;
  /// Asked when a thing is dropped outside the board, at that pixel. True if it was taken.
  std::function<bool(Cell&, engine::Vec2)> TakeDropped = [](Cell&, engine::Vec2) { return false; };

  Board& TheBoard() const { return board_; }
  void SetSelectedSlot(Cell* cell);
  engine::SceneObject& SlotOf(const Cell& cell) const;
  /// A bubble with these words at the cell, by their key.
  void ShowMessage(const Cell& cell, const char* text) const;
  /// Shows the records as they are now. New things fly from there, or spring up.
  void Refresh(const engine::SceneObject* from = nullptr);

  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;
  void OnLateFrame() override;
  void OnPointerClick(const engine::Pointer& pointer) override;
  void OnBeginDrag(const engine::Pointer& pointer) override;
  void OnDrag(const engine::Pointer& pointer) override;
  void OnEndDrag(const engine::Pointer& pointer) override;

 private:
  engine::Vec2 PlaceOf(const Cell& cell) const;
  Cell* CellAt(engine::Vec2 pixel) const;
  MergeItem* ItemOn(const Cell& cell) const;
  /// Where a thing that is let go wants to be: at something that it merges with, or under the finger.
  Cell* FindMergeTarget(const MergeItem& item) const;

  void AddSlot(const Cell& cell);
  void AddItem(Cell& cell, const engine::SceneObject* from);
  void PlayEffect(const Cell& cell, std::string_view look) const;
  void Click(Cell& cell);
  void Use(Cell& cell);
  void Drop(Cell& from, Cell& to);
  void OnBoardChanged(engine::Args&) { changed_ = true; }
  /// Rests whose time is over.
  engine::Routine EndRests();

  Board& board_ = MainBoard::Instance();
  Cell* selected_ = nullptr;
  engine::Ref<MergeItem> dragged_;
  bool changed_ = false, shown_ = false;
};

}  // namespace game
