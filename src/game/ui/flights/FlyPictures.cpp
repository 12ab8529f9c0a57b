#include "game/ui/flights/FlyPictures.h"

#include <algorithm>
#include <cmath>
#include <memory>
#include <numbers>

#include "engine/anim/Motions.h"
#include "engine/anim/Sequence.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/graphics/Image.h"
#include "framework/forms/UIComponent.h"
#include "game/core/GameEntry.h"
#include "game/core/services/SoundExtension.h"

namespace game {
namespace {

constexpr int kArrivalSound = 2004;

engine::SceneObject& Sky() {
  constexpr auto kName = "Flights";
  engine::SceneObject& page = GameEntry::UI().MainCanvas().Object();
  if (engine::SceneObject* sky = page.Find(kName)) return *sky;
  engine::SceneObject& sky = page.AddChild(kName);
  sky.Add<engine::Canvas>(FlightOrder());
  return sky;
}

engine::SceneObject& AddPiece(const PictureFlight& flight) {
  engine::SceneObject& piece = Sky().AddChild("FlyingPicture");
  piece.Place().SetSize({flight.size, flight.size});
  piece.Place().SetWorld(flight.from);
  auto& image = piece.Add<engine::Image>();
  image.SetSprite(flight.picture);
  image.SetKeepAspect(true);
  image.SetCatches(false);
  return piece;
}

/// Spread evenly, in a circle that no two flights share.
engine::Vec2 BurstPoint(const PictureFlight& flight, int number) {
  if (flight.pieces == 1) return flight.from;
  const float part = static_cast<float>(number) / static_cast<float>(flight.pieces);
  const float angle = 2 * std::numbers::pi_v<float> * part + flight.from.x + flight.from.y;
  return flight.from + engine::Vec2{std::cos(angle), std::sin(angle)} * (flight.burst * Sky().Place().WorldScale().x);
}

void Launch(const PictureFlight& flight, int number, std::function<void()> reached) {
  using engine::Motions;
  const float burst = Motions::Number("coinFlight", "burst"), fly = Motions::Number("coinFlight", "fly");
  const float burstSeconds = flight.seconds * burst / std::max(burst + fly, 0.1f);
  const float apart = flight.seconds / 15;
  const float left = flight.seconds - burstSeconds - apart * static_cast<float>(flight.pieces - 1 - number);

  engine::SceneObject& piece = AddPiece(flight);
  engine::Sequence(piece)
      .Append(engine::Tween(piece).World(BurstPoint(flight, number), burstSeconds).Ease(engine::Ease::OutCubic))
      .Append(engine::Tween(piece).World(flight.to, std::max(left, 0.1f)).Ease(engine::Ease::InCubic))
      .OnDone([&piece, sound = flight.sound] {
        if (sound) SoundExtension::PlaySound(kArrivalSound);
        piece.Destroy();
      })
      .OnKill(std::move(reached));
}

}  // namespace

int FlightOrder() {
  return GameEntry::UI().GetUIGroup("Loading-0")->Depth() * framework::UIGroup::kGroupOrder - 1;
}

void FlyPictures(const PictureFlight& flight, std::function<void(int stillFlying)> reached) {
  const auto left = std::make_shared<int>(flight.pieces);
  for (int i = 0; i < flight.pieces; ++i) {
    Launch(flight, i, [=] {
      --*left;
      if (reached) reached(*left);
    });
  }
}

}  // namespace game
