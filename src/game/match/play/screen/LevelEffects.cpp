#include <algorithm>
#include <cmath>
#include <iterator>
#include <utility>

#include "engine/anim/Sequence.h"
#include "engine/anim/Tweens.h"
#include "engine/anim/particles/Particles.h"
#include "engine/base/run/Clock.h"
#include "engine/ui/Group.h"
#include "game/data/SoundExtension.h"
#include "game/match/LevelSounds.h"
#include "game/match/play/rules/LevelStart.h"
#include "game/match/play/screen/LevelBoardUI.h"

// Pictures and sounds for what happens in a level.
namespace game {

using engine::Ease, engine::Tween;

namespace {

// Plays the sound some steps higher on the scale D E G A B, which continues in the next octave.
void PlayHigher(int soundId, int steps) {
  constexpr int kScale[] = {0, 2, 5, 7, 9}, kNotes = std::size(kScale), kOctave = 12;
  const float octaves = static_cast<float>(kScale[steps % kNotes]) / kOctave + static_cast<float>(steps / kNotes);
  SoundExtension::PlayAtPitch(soundId, std::exp2(octaves));
}

}  // namespace

void LevelBoardUI::Hide(bool hides) {
  isHidden_ = hides;
  for (const auto& layer : {Pieces, Covers}) layer->GetOrAdd<engine::Group>().SetAlpha(hides ? 0.0f : 1.0f);
}

void LevelBoardUI::Reveal() {
  constexpr float kDelayPerSquare = 0.025f;
  Hide(false);
  SoundExtension::PlaySound(LevelSounds::Shuffle);
  for (Square at; at.y < Level().height; ++at.y) {
    for (at.x = 0; at.x < Level().width; ++at.x) {
      if (LevelPiece* piece = PieceOn(at)) piece->Appear(kDelayPerSquare * static_cast<float>(at.x + at.y));
    }
  }
}

void LevelBoardUI::OnHappened(const LevelEvent& event) {
  isMoving_ = true;  // something changes even if no piece moves: a wand may only remove stitches
  if (event.delay <= 0) return Show(event);
  Start(ShowLater(event));
}

engine::Routine LevelBoardUI::ShowLater(LevelEvent event) {
  co_await engine::Seconds(event.delay);
  Show(event);
}

void LevelBoardUI::Show(const LevelEvent& event) {
  constexpr int kLargeMatch = 5, kHighestPitch = 7, kPoints = 20;
  constexpr double kLandingPause = 0.09;
  LevelPiece* piece = PieceOn(event.at);
  switch (event.what) {
    case LevelEvent::Matched:
      PlayHigher(LevelSounds::Match, std::min(event.chain - 1 + std::min(event.count - 3, 2), kHighestPitch));
      if (event.count >= kLargeMatch || event.chain >= kLargeMatch) Shake();
      return ShowScore(event.at, kPoints * event.count * event.chain);
    case LevelEvent::Made:
      PlayHigher(LevelSounds::MakeTrick, std::min(event.chain, kHighestPitch));
      PlayEffect(event.at, "ring");
      if (piece) piece->PopUp();
      return;
    case LevelEvent::Used:
      return ShowTrick(event);
    case LevelEvent::Burst:
      if (piece) piece->Burst();
      if (event.trick != Trick::None) return ShowTrick(event);
      return PlayEffect(event.at, "crumbs", PictureOf(event.tile));
    case LevelEvent::Found:
      return ShowFound(event);
    case LevelEvent::Counted:
      return;
    case LevelEvent::Landed:
      if (piece) piece->Land();
      if (const double now = engine::Clock::Instance().GameTime(); now > lastLanding_ + kLandingPause) {
        lastLanding_ = now;
        SoundExtension::PlaySound(LevelSounds::Land);
      }
      return;
    case LevelEvent::Shuffled:
      SoundExtension::PlaySound(LevelSounds::Shuffle);
      return;
  }
}

// Shows the points above that square. At the edge of the board, the text moves inwards so that it can be read.
void LevelBoardUI::ShowScore(Square at, int points) const {
  engine::Place& text = ScoreText->Object().Place();
  text.SetWorld(WorldOf(at));
  const float reach = (Object().Place().Width() - text.Width()) / 2;
  text.SetAnchored({std::clamp(text.Anchored().x, -reach, reach), text.Anchored().y});
  ScoreText->StartAnimation(points);
}

void LevelBoardUI::ShowTrick(const LevelEvent& event) const {
  const bool isRow = event.trick == Trick::Row;
  SoundExtension::PlaySound(event.trick == Trick::Colour ? LevelSounds::Colours : LevelSounds::Burst);
  if (isRow || event.trick == Trick::Column) return FlyNeedles(event.at, isRow);
  PlayEffect(event.at, "grand");
  Shake();
}

// Lets two needles fly to the edges.
void LevelBoardUI::FlyNeedles(Square from, bool isRow) const {
  constexpr float kSeconds = 0.35f, kSize = 35, kUpright = 90, kBack = 180;
  const engine::Vec2 direction = PlaceOf({isRow ? 9 : 0, isRow ? 0 : -9}) - PlaceOf({0, 0});
  for (const float side : {1.0f, -1.0f}) {
    engine::SceneObject& needle = Effects->AddChild("Needle");
    needle.Place().SetSize({kSize, kSize});
    needle.Place().SetAnchored(PlaceOf(from));
    needle.Place().SetTurn((isRow ? 0 : kUpright) + (side > 0 ? 0 : kBack));
    needle.Add<engine::Image>("needle").SetCatchesPointer(false);
    Tween(needle).Anchored(PlaceOf(from) + direction * side, kSeconds).Ease(Ease::InQuad).OnKill([&needle] {
      needle.Destroy();
    });
  }
}

void LevelBoardUI::ShowFound(const LevelEvent& event) const {
  const auto& ground = *Cells->Child(IndexOf(event.at)).Get<LevelGround>();
  const auto& cover = *Covers->Child(IndexOf(event.at)).Get<LevelCover>();
  switch (event.tile) {
    case Tile::Felt:
      ground.Felt->SetActive(false);
      SoundExtension::PlaySound(LevelSounds::Felt);
      return PlayEffect(event.at, "puff");
    case Tile::Parcel:
      cover.Parcel->SetActive(false);
      SoundExtension::PlaySound(LevelSounds::OpenParcel);
      return PlayEffect(event.at, "BoxBlock");
    default:
      cover.Sewn->SetActive(false);
      SoundExtension::PlaySound(LevelSounds::Unsew);
      return PlayEffect(event.at, "SilkDrop");
  }
}

void LevelBoardUI::PlayEffect(Square at, const char* look, const char* picture) const {
  engine::SceneObject& object = Effects->AddChild("Effect");
  object.Place().SetAnchored(PlaceOf(at));
  engine::Particles& particles = object.Add<engine::Particles>();
  particles.SetLook(look);
  if (*picture) particles.SetPicture(picture);
  particles.Stopped.Add(engine::On<&engine::SceneObject::Destroy>(&object));
  particles.Play();
}

void LevelBoardUI::Shake() const {
  constexpr float kDepth = 3, kDownSeconds = 0.05f, kReturnSeconds = 0.18f;
  engine::Tweens::CompleteAll(Object());
  const float rest = Object().Place().Anchored().y;
  engine::Sequence(Object())
      .Append(Tween(Object()).AnchoredY(rest - kDepth, kDownSeconds))
      .Append(Tween(Object()).AnchoredY(rest, kReturnSeconds).Ease(Ease::OutBack));
}

}  // namespace game
