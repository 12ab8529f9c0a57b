#pragma once

#include <optional>

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/merge/board/Board.h"
#include "game/merge/board/storage/MergeStorageManager.h"

namespace game {

/// The way to the drawer below the counter: a tap opens it, and things can be dropped here.
class MergeStorageButton : public engine::Component {
  PARTS((engine::Label, StorageCount), (engine::SceneObject, StorageRing))

 public:
  /// True when it is in the drawer now. Otherwise the player reads why not, if it was dropped here at all.
  bool TryPutIntoStorage(Board::Cell& cell, engine::Vec2 pixel);

  /// Opens up while a thing is held over it.
  void OnHeldAt(std::optional<engine::Vec2> pixel);

  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void ClickStorageButton();
  void Say(std::string_view text) const;
  void SayClosed() const;
  void Count();
  bool IsUnder(engine::Vec2 pixel) const;
  void Swallow();
  void OnBoardChanged(engine::Args&) { Count(); }
};

}  // namespace game
