#pragma once

#include "engine/anim/Tween.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/Binding.h"
#include "game/match/play/rules/LevelRecord.h"

namespace game {

/// The ground of a square, with the felt on it.
struct LevelGround : public engine::Component {
  PARTS((engine::Image, Ground), (engine::SceneObject, Felt))
};

/// What covers a piece, or lies there in its place.
struct LevelCover : public engine::Component {
  PARTS((engine::SceneObject, Sewn), (engine::SceneObject, Parcel))
};

/// A piece in a level. The object itself follows the board. Squashing, leaning and bursting only move the picture
/// inside it, so neither disturbs the other.
class LevelPiece : public engine::Component {
  PARTS((engine::Image, Glow), (engine::Image, Tile_))

 public:
  void Show(Tile tile, Trick trick);

  /// Shows that the player touches the piece.
  void Touch();
  void Land();
  /// Grows into view after `delay` seconds.
  void Appear(float delay);
  void Burst();
  /// Lets a new piece spring up.
  void PopUp();
  /// Moves the piece a little way and back, because the swap isn't possible.
  void Refuse(engine::Vec2 direction);
  /// Leans that way again and again, until LieStill() is called.
  void LeanTowards(engine::Vec2 direction);
  void LieStill();

 private:
  engine::SceneObject& Body() const { return Tile_->Object(); }

  Tile tile_ = Tile::None;
  Trick trick_ = Trick::None;
};

}  // namespace game
