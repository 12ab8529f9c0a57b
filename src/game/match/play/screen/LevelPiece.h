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

/// What holds a piece, or lies there in its place.
struct LevelCover : public engine::Component {
  PARTS((engine::SceneObject, Sewn), (engine::SceneObject, Parcel))
};

/// A piece in a level. The object follows the board; how it squashes, leans and bursts is its picture's matter, so that
/// neither disturbs the other.
class LevelPiece : public engine::Component {
  PARTS((engine::Image, Glow), (engine::Image, Tile_))

 public:
  void Show(Tile tile, Trick trick);

  /// A finger is on it.
  void Touch();
  void Land();
  /// Springs up after so many seconds.
  void Appear(float delay);
  void Burst();
  /// Something new has sprung up here.
  void PopUp();
  /// It goes that way and comes back.
  void Refuse(engine::Vec2 way);
  /// Leans that way again and again, until it lies still.
  void Beckon(engine::Vec2 way);
  void LieStill();

 private:
  engine::SceneObject& Body() const { return Tile_->Object(); }

  Tile tile_ = Tile::None;
  Trick trick_ = Trick::None;
};

}  // namespace game
