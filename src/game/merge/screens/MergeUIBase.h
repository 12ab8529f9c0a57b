#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/base/links/Signal.h"
#include "game/merge/board/Board.h"
#include "game/merge/board/rules/Hints.h"
#include "game/merge/screens/MergeItem.h"
#include "game/merge/screens/MergeSlot.h"
#include "game/merge/screens/tips/MergeTip.h"

namespace game {

/// A board on the screen: its cells, and the things on them, which follow the records, whoever changes those. Which
/// board, says whoever has it in its layout.
class MergeUIBase : public engine::Component {
  PARTS((engine::SceneObject, Slots), (engine::SceneObject, Items), (engine::SceneObject, Effects),
        (engine::SceneObject, SelectedGlow), (MergeSlot, SlotTemplate), (MergeItem, ItemTemplate),
        (MergeTip, mergeTip_))

 public:
  using Cell = Board::Cell;

  /// Shows that board from now on; again, when it has begun anew.
  void SetBoard(Board& board);
  Board& TheBoard() const { return *board_; }

  /// The chosen cell, or none. Also when what lies there is no longer the same.
  engine::Signal<Cell*> Chosen;
  /// From where the stars come that open cells; none: such cells open at once.
  engine::Ref<engine::SceneObject> LevelStar;

  Cell* SelectedSlot() const { return selected_; }
  /// The frame around it springs up after the delay, when what comes there has landed.
  void SetSelectedSlot(Cell* cell, float delay = 0);
  engine::SceneObject& SlotOf(const Cell& cell) const;
  /// As seen from the things.
  engine::Vec2 PlaceOf(const Cell& cell) const;
  /// Springs up at the cell for a moment. `text` is a key.
  void ShowMessage(const Cell& cell, const char* text) const;
  /// What opens it.
  void TellLock(const Cell& cell) const;
  /// The same in gold, for good news.
  void ShowNews(const Cell& cell, std::string_view text, float delay = 0) const;
  /// Takes back what was said.
  void Hush() const { mergeTip_->Hush(); }
  /// A short one by its name in content/particles.json, over a cell or whatever else; of that picture, if any.
  void PlayEffect(const engine::SceneObject& at, std::string_view look, std::string_view picture = "") const;
  /// Everything on the board hops.
  void Nudge() const;
  /// None where nothing lies, or nothing that can be seen.
  MergeItem* ItemOn(const Cell& cell) const;
  /// Shows the records as they are now. New things come from there, or spring up.
  void Refresh(const engine::SceneObject* from = nullptr);
  /// What was shown there goes elsewhere on the screen. Its record has left already.
  void SendOff(const Cell& cell, const engine::SceneObject& to, float seconds, std::function<void()> arrived);
  /// It counts no more, and shrinks on its way there.
  void Dismiss(MergeItem& item, engine::Vec2 place, float seconds = 0.1f, std::function<void()> arrived = {});
  /// A new thing comes out of another one, which may have lain in the same cell. Returns the seconds of its way.
  float ShowComing(const Cell& from, Cell& to);
  /// Things that have come from there onto these cells.
  void DriftDown(const std::vector<Cell*>& cells, const engine::SceneObject& from);
  /// What the guests wait for, from left to right: such things are ticked off.
  void SetOrdered(Hints::Needs needs);
  const Hints::Needs& Ordered() const { return ordered_; }

  void OnEnabled() override;
  void OnDisabled() override;
  void OnLateFrame() override;

 protected:
  // Other places, also as seen from the things
  engine::Vec2 PlaceOf(const engine::SceneObject& object) const;
  engine::Vec2 PlaceOf(engine::Vec2 pixel) const;
  Cell* CellAt(engine::Vec2 pixel) const;

  MergeItem& AddItem(Cell& cell);
  /// Neither locked nor about to be opened.
  bool IsOpen(const Cell& cell) const;
  /// Whatever comes to a cell does not wait for its star.
  void OpenSlot(const Cell& cell);
  /// With the end of this step, whatever else changes until then.
  void RefreshSoon() { changed_ = true; }
  /// After every change.
  virtual void OnRefreshed() {}

 private:
  void AddSlot(const Cell& cell);
  void ShowOrdered();
  void ShowLock(const Cell& cell);
  void Follow(MergeItem& item, Cell& cell);
  void ShowFreed(const Cell& cell);
  /// The bubble around it, as it was.
  void ShowPop(const MergeItem& item);
  void ShowArrival(Cell& cell, const engine::SceneObject* from);
  void FlyStar(const Cell& cell);
  engine::Routine UnlockSlotsAfterLevelUp();
  void OnLanded(MergeItem& item);
  void OnChanged(engine::Args&) { RefreshSoon(); }
  void OnLevelChanged(engine::Args&) { Start(UnlockSlotsAfterLevelUp()); }

  Board* board_ = nullptr;
  Hints::Needs ordered_;
  Cell* selected_ = nullptr;
  bool changed_ = false, shown_ = false;
};

}  // namespace game
