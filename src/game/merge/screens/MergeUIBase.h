#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/links/Signal.h"
#include "game/merge/board/Board.h"
#include "game/merge/board/rules/Hints.h"
#include "game/merge/screens/MergeItem.h"
#include "game/merge/screens/MergeSlot.h"
#include "game/merge/screens/pools/MergeParticleManager.h"
#include "game/merge/screens/tips/MergeTip.h"

namespace game {

/// Displays a board: its cells and the items on them. It follows the records, whatever changes them. ResetMergeGame()
/// decides which board it is.
class MergeUIBase : public engine::Component {
  PARTS((engine::SceneObject, Slots), (engine::SceneObject, Items), (engine::SceneObject, Effects),
        (engine::SceneObject, SelectedGlow), (MergeSlot, SlotTemplate), (MergeItem, ItemTemplate),
        (MergeTip, MergeTip_))

 public:
  using Cell = Board::Cell;
  /// Text key of the message that no cell is free.
  static constexpr auto kBoardIsFull = "61101";

  /// Shows this board from now on. Call it again if the board was reset.
  void ResetMergeGame(Board& board);
  Board& TheBoard() const { return *board_; }

  /// Sends the selected cell, or nullptr. Also sent if the item in that cell has changed.
  engine::Signal<Cell*> Chosen;
  /// Where the stars that unlock cells come from. If not set, such cells open at once.
  engine::Ref<engine::SceneObject> LevelStar;

  Cell* SelectedSlot() const { return selected_; }
  /// Selects a cell. Its frame appears after the delay, once the item on its way there has landed.
  void SetSelectedSlot(Cell* cell, float delay = 0);
  engine::SceneObject& SlotOf(const Cell& cell) const;
  /// Returns the cell's position in the layer of the items.
  engine::Vec2 PlaceOf(const Cell& cell) const;
  /// Shows a message at the cell for a moment. `text` is a text key.
  void ShowMessage(const Cell& cell, const char* text) const;
  /// Shows it at an object on another page.
  void ShowMessage(const engine::SceneObject& object, const char* text) const;
  /// Shows a message over the middle of the board. `text` is the text itself, not a key.
  void ShowBoardMessage(std::string_view text) const;
  void ShowBoardIsFull() const;
  /// Shows good news in gold. `text` is the text itself, not a key.
  void ShowNews(const Cell& cell, std::string_view text, float delay = 0) const;
  /// Hides the message.
  void HideMessages() const { MergeTip_->HideMessages(); }
  /// Plays a short effect from content/particles.json over the object. `picture` replaces the effect's own one.
  void PlayEffect(const engine::SceneObject& at, std::string_view look, std::string_view picture = "") const;
  /// Makes everything on the board hop.
  void Nudge() const;
  /// Returns nullptr if there is no item or if it is not visible yet.
  MergeItem* GetMergeItemInSlot(const Cell& cell) const;
  /// Updates the display to match the records. New items fly in from the given object, or else spring up.
  void Refresh(const engine::SceneObject* from = nullptr);
  /// Sends the item shown in the cell to another place on the screen. Its record must be off the board already.
  void RemoveAndFlyMergeItem(const Cell& cell, const engine::SceneObject& to, std::function<void()> arrived);
  /// Lets a sold item fly to the coins, which go up by its price when it arrives. Its record must be off the board.
  void SendToCoins(const Cell& cell, int price);
  /// Returns whether an item that was sent off has yet to arrive.
  bool IsFlying() const;
  /// Takes the item off the board and shrinks it on its way to the place.
  void RemoveAndScaleMergeItem(MergeItem& item, engine::Vec2 place);
  /// Shows a new item coming out of another one, possibly in the same cell. Returns the duration in seconds.
  float ShowNewItem(const Cell& from, Cell& to);
  /// Shows the result of a merge in its cell.
  void ShowMerged(Cell& cell);
  /// Shows new items drifting down together from the object to their cells.
  void DriftDown(const std::vector<Cell*>& cells, const engine::SceneObject& from);
  /// Sets what is asked for at the counter. Matching items are ticked off.
  void FreshOrderHighLight(Hints::Orders orders);
  const Hints::Orders& TheOrders() const { return orders_; }

  void OnEnabled() override;
  void OnDisabled() override;
  void OnLateFrame() override;

 protected:
  // Other positions, also in the layer of the items
  engine::Vec2 PlaceOf(const engine::SceneObject& object) const;
  engine::Vec2 PlaceOf(engine::Vec2 pixel) const;
  Cell* CellAt(engine::Vec2 pixel) const;

  MergeItem& InitMergeItem(Cell& cell);
  /// Returns whether the cell is neither locked nor about to be unlocked.
  bool IsOpen(const Cell& cell) const;
  /// Unlocks the cell on the screen at once, without waiting for its star.
  void OpenSlot(const Cell& cell);
  /// Refreshes at the end of this step, once for all changes until then.
  void RefreshSoon() { changed_ = true; }
  /// Called after every refresh.
  virtual void OnRefreshed() {}
  /// Returns whether the player has lifted the item out of this cell.
  virtual bool IsLifted(const Cell&) const { return false; }
  /// Ticks off what guests have ordered, and highlights its cells.
  void ShowOrdered();

 private:
  void AddSlot(const Cell& cell);
  void ShowLock(const Cell& cell);
  void Follow(MergeItem& item, Cell& cell);
  void ShowFreed(const Cell& cell);
  /// Bursts the bubble that was shown around the item.
  void ShowPop(const MergeItem& item);
  void ShowArrival(Cell& cell, const engine::SceneObject* from);
  /// Makes the new item heard, as soon as it is visible.
  static void PlayArrival(const MergeItem& item);
  void FlyStar(const Cell& cell);
  engine::Routine UnlockSlotsAfterLevelUp();
  void OnLanded(MergeItem& item);
  void OnChanged(engine::Args&) { RefreshSoon(); }
  void OnLevelChanged(engine::Args&) { Start(UnlockSlotsAfterLevelUp()); }

  Board* board_ = nullptr;
  engine::Ref<MergeObjectPool> itemPool_;
  Hints::Orders orders_;
  std::vector<engine::Ref<MergeItem>> sentOff_;  ///< null once they have arrived
  Cell* selected_ = nullptr;
  bool changed_ = false, shown_ = false;
};

}  // namespace game
