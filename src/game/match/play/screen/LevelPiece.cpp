#include "game/match/play/screen/LevelPiece.h"

#include "engine/anim/Sequence.h"
#include "engine/anim/Tweens.h"
#include "game/match/boosters/BoosterPictures.h"
#include "game/match/play/rules/LevelStart.h"

namespace game {

using engine::Ease, engine::Tween;

void LevelPiece::Show(Tile tile, Trick trick) {
  constexpr CandyBoosterType kBoosters[] = {{},
                                            CandyBoosterType::BoardHorizontalBomb,
                                            CandyBoosterType::BoardVerticalBomb,
                                            CandyBoosterType::BoardRoundBomb,
                                            CandyBoosterType::BoardColorBomb};
  if (trick == trick_ && (tile == tile_ || trick != Trick::None)) return;
  tile_ = tile;
  trick_ = trick;
  Glow->Object().SetActive(trick != Trick::None);
  Tile_->SetPicture(trick == Trick::None ? PictureOf(tile) : BoosterPicture(kBoosters[static_cast<int>(trick)]));
}

void LevelPiece::Touch() {
  constexpr float kPressedScale = 0.88f, kSeconds = 0.05f;
  engine::Tweens::Kill(Body());
  Tween(Body()).Scale(kPressedScale, kSeconds);
}

void LevelPiece::Land() {
  constexpr engine::Vec2 kFlatScale{1.14f, 0.84f};
  constexpr float kSeconds = 0.2f;
  LieStill();
  Body().Place().SetScale(kFlatScale);
  Tween(Body()).Scale(1, kSeconds).Ease(Ease::OutBack);
}

void LevelPiece::Appear(float delay) {
  constexpr float kSeconds = 0.3f;
  LieStill();
  Body().Place().SetScale(0);
  Tween(Body()).Scale(1, kSeconds).Ease(Ease::OutBack).Delay(delay);
}

void LevelPiece::Burst() {
  constexpr float kLargeScale = 1.25f, kGrowSeconds = 0.05f, kShrinkSeconds = 0.1f;
  LieStill();
  engine::Sequence(Body())
      .Append(Tween(Body()).Scale(kLargeScale, kGrowSeconds).Ease(Ease::OutQuad))
      .Append(Tween(Body()).Scale(0, kShrinkSeconds).Ease(Ease::InQuad));
}

void LevelPiece::PopUp() {
  constexpr float kSeconds = 0.4f;
  LieStill();
  Body().Place().SetScale(0);
  Tween(Body()).Scale(1, kSeconds).Ease(Ease::OutElastic);
}

void LevelPiece::Refuse(engine::Vec2 direction) {
  constexpr float kMoveSeconds = 0.08f, kReturnSeconds = 0.16f, kPart = 0.45f;
  LieStill();
  engine::Sequence(Body())
      .Append(Tween(Body()).Anchored(direction * kPart, kMoveSeconds).Ease(Ease::OutQuad))
      .Append(Tween(Body()).Anchored({}, kReturnSeconds).Ease(Ease::OutBack));
}

void LevelPiece::LeanTowards(engine::Vec2 direction) {
  constexpr float kPart = 0.2f, kSeconds = 0.35f;
  LieStill();
  Tween(Body()).Anchored(direction * kPart, kSeconds).Ease(Ease::InOutSine).Loops(-1, engine::Loop::ThereAndBack);
}

void LevelPiece::LieStill() {
  engine::Tweens::Kill(Body());
  Body().Place().SetAnchored({});
  Body().Place().SetScale(1);
}

}  // namespace game
