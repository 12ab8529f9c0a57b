#pragma once

#include <optional>

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/merge/board/Board.h"
#include "game/merge/board/storage/MergeStorageManager.h"

namespace game {

class MergeUI;

/// The storage button below the board. A tap opens the storage, and items can be dropped on it.
class MergeStorageButton : public engine::Component {
  PARTS((engine::Label, StorageCount), (engine::SceneObject, StorageRing))

 public:
  void SetBoard(const MergeUI& board) { board_ = &board; }
  /// Stores the item if `pixel` is on the button. Returns whether that worked. If the storage is closed or full, a
  /// message says so.
  bool TryPutIntoStorage(Board::Cell& cell, engine::Vec2 pixel);

  /// Grows while an item is held over the button.
  void OnHeldAt(std::optional<engine::Vec2> pixel);

  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void ClickStorageButton();
  void ShowTip(std::string_view text) const;
  void ShowClosedTip() const;
  void UpdateCount();
  bool IsUnder(engine::Vec2 pixel) const;
  void PlaySwallow();
  void OnBoardChanged(engine::Args&) { UpdateCount(); }

  engine::Ref<const MergeUI> board_;
};

}  // namespace game
