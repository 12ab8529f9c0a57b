#include "game/match/play/screen/LevelGoalCell.h"

#include <vector>

#include "engine/anim/Motions.h"
#include "engine/anim/Sequence.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/data/SoundExtension.h"
#include "game/match/LevelSounds.h"
#include "game/match/play/rules/LevelStart.h"
#include "game/ui/flights/EffectManager.h"
#include "game/ui/flights/FlightLayer.h"

namespace game {
namespace {

// Lets a picture of something that was found pop up and fly to its goal in an arc.
engine::TweenHandle FlyPiece(const engine::Sprite& picture, engine::Vec2 from, engine::Vec2 to) {
  using engine::Ease, engine::Tween;
  constexpr float kSize = 40, kStartScale = 0.5f, kEndScale = 0.75f, kPopSeconds = 0.1f, kFlySeconds = 0.45f;
  constexpr float kBend = 0.18f;
  constexpr int kParts = 12;
  engine::SceneObject& piece = FlightLayer().AddChild("Item");
  piece.Place().SetSize({kSize, kSize});
  piece.Place().SetWorld(from);
  piece.Place().SetScale(kStartScale);
  auto& image = piece.Add<engine::Image>();
  image.SetSprite(&picture);
  image.SetKeepAspect(true);
  image.SetCatchesPointer(false);
  const engine::Vec2 distance = to - from, bend = engine::Vec2{-distance.y, distance.x} * kBend;
  const std::vector<engine::Vec2> arc = EffectManager::CurvePoints(kParts, from, from + distance / 3 + bend, to);
  engine::Sequence flight(piece);
  flight.Append(Tween(piece).Scale(1, kPopSeconds).Ease(Ease::OutBack))
      .Append(Tween(piece).WorldPath(arc, kFlySeconds).Ease(engine::EaseCurve({{0, 0}, {0.5f, 0.4f}, {1, 1}})))
      .Join(Tween(piece).Scale(kEndScale, kFlySeconds).Ease(Ease::InCubic))
      .OnDone([&piece] { piece.Destroy(); });
  return flight;
}

}  // namespace

void LevelGoalCell::Show(const LevelGoal& goal) {
  goal_ = goal;
  Refresh();
}

void LevelGoalCell::Expect(engine::Vec2 from, float delay) {
  ++inFlight_;
  Start(Fetch(from, delay));
}

engine::Routine LevelGoalCell::Fetch(engine::Vec2 from, float delay) {
  co_await engine::Seconds(delay);
  FlyPiece(*Icon->Sprite(), from, Icon->Object().Place().World()).OnKill([cell = engine::Ref(this)] {
    if (cell) cell->OnArrived();
  });
}

void LevelGoalCell::OnArrived() {
  --inFlight_;
  Refresh();
  engine::Motions::Play(Icon->Object(), "counterBump");
  SoundExtension::PlaySound(goal_.left + inFlight_ > 0 ? LevelSounds::Count : LevelSounds::GoalReached);
}

void LevelGoalCell::Refresh() {
  const int left = goal_.left + inFlight_;
  engine::RequirePart<engine::Image>(Object()).SetPicture(left > 0 ? "need" : "need-done");
  Icon->SetPicture(PictureOf(goal_.what));
  Left->SetText(engine::ToText(left));
  Left->Object().SetActive(left > 0);
  Tick->SetActive(left == 0);
}

}  // namespace game
