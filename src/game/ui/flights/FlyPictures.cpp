#include "game/ui/flights/FlyPictures.h"

#include <cmath>
#include <memory>
#include <numbers>
#include <vector>

#include "engine/anim/Motions.h"
#include "engine/anim/Sequence.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/graphics/Image.h"
#include "framework/forms/UIComponent.h"
#include "game/core/GameEntry.h"
#include "game/data/SoundExtension.h"
#include "game/ui/flights/EffectManager.h"

namespace game {
namespace {

engine::SceneObject& FlightLayer() {
  constexpr auto kName = "Flights";
  engine::SceneObject& page = GameEntry::UI().MainCanvas().Object();
  if (engine::SceneObject* layer = page.Find(kName)) return *layer;
  engine::SceneObject& layer = page.AddChild(kName);
  layer.Add<engine::Canvas>(FlightOrder());
  return layer;
}

engine::SceneObject& AddPiece(const PictureFlight& flight) {
  engine::SceneObject& piece = FlightLayer().AddChild("FlyingPicture");
  piece.Place().SetSize({flight.size, flight.size});
  piece.Place().SetWorld(flight.from);
  auto& image = piece.Add<engine::Image>();
  image.SetSprite(flight.picture);
  image.SetKeepAspect(true);
  image.SetCatchesPointer(false);
  return piece;
}

// Spreads the pieces evenly on a circle, which is turned differently for each starting point.
engine::Vec2 BurstPoint(const PictureFlight& flight, int number) {
  if (flight.pieces == 1) return flight.from;
  const float part = static_cast<float>(number) / static_cast<float>(flight.pieces);
  const float angle = 2 * std::numbers::pi_v<float> * part + flight.from.x + flight.from.y;
  return flight.from +
         engine::Vec2{std::cos(angle), std::sin(angle)} * (flight.burst * FlightLayer().Place().WorldScale().x);
}

// Continues in the direction of the burst, and bends towards the goal.
std::vector<engine::Vec2> Arc(const PictureFlight& flight, engine::Vec2 burst) {
  constexpr int kParts = 12;
  constexpr float kSwing = 2.5f;
  const engine::Vec2 distance = flight.to - burst;
  const engine::Vec2 aside = engine::Vec2{-distance.y, distance.x} * engine::Motions::Number("coinFlight", "bend");
  return EffectManager::CurvePoints(kParts, burst, burst + distance / 3 + aside + (burst - flight.from) * kSwing,
                                    flight.to);
}

// Each piece glides outwards until its turn comes, so that none hangs still in the air.
void Launch(const PictureFlight& flight, int number, std::function<void()> reached) {
  using engine::Motions;
  constexpr float kStartScale = 0.5f, kEndScale = 0.75f;
  const engine::EaseCurve gathersSpeed({{0, 0}, {0.5f, 0.4f}, {1, 1}});
  const float burstSeconds = Motions::Number("coinFlight", "burst"), flySeconds = Motions::Number("coinFlight", "fly");
  const float glideSeconds = burstSeconds + Motions::Number("coinFlight", "apart") * static_cast<float>(number);
  const engine::Vec2 burst = BurstPoint(flight, number);

  engine::SceneObject& piece = AddPiece(flight);
  piece.Place().SetScale(kStartScale);
  engine::Sequence(piece)
      .Append(engine::Tween(piece).World(burst, glideSeconds).Ease(engine::Ease::OutQuad))
      .Join(engine::Tween(piece).Scale(1, burstSeconds).Ease(engine::Ease::OutBack))
      .Append(engine::Tween(piece).WorldPath(Arc(flight, burst), flySeconds).Ease(gathersSpeed))
      .Join(engine::Tween(piece).Scale(kEndScale, flySeconds).Ease(engine::Ease::InCubic))
      .OnDone([&piece, number, sound = flight.sounds.land] {
        if (sound) SoundExtension::PlayHigher(sound, number);
        piece.Destroy();
      })
      .OnKill(std::move(reached));
}

}  // namespace

bool ArePicturesFlying() {
  return FlightLayer().ChildCount() > 0;
}

int FlightOrder() {
  return GameEntry::UI().GetUIGroup("Loading-0")->Depth() * framework::UIGroup::kGroupOrder - 1;
}

void FlyPictures(const PictureFlight& flight, std::function<void(int stillFlying)> reached) {
  const auto left = std::make_shared<int>(flight.pieces);
  if (flight.sounds.leave) SoundExtension::PlaySound(flight.sounds.leave);
  for (int i = 0; i < flight.pieces; ++i) {
    Launch(flight, i, [=] {
      --*left;
      if (reached) reached(*left);
    });
  }
}

}  // namespace game
