#include "game/ui/flights/MergeItemAnimation.h"

#include <algorithm>
#include <memory>
#include <utility>

#include "engine/anim/Sequence.h"
#include "engine/base/run/Random.h"
#include "engine/ui/graphics/Image.h"
#include "game/data/SoundExtension.h"
#include "game/ui/UiSounds.h"
#include "game/ui/flights/FlightLayer.h"

namespace game {
namespace {

using engine::Ease, engine::SceneObject, engine::Tween, engine::Vec2;

constexpr int kMostPieces = 6;
constexpr float kBurstSeconds = 0.3f;

SceneObject& AddPiece(const engine::Sprite* sprite, Vec2 at, float size) {
  SceneObject& piece = FlightLayer().AddChild("Item");
  piece.Place().SetSize({size, size});
  piece.Place().SetWorld(at);
  auto& image = piece.Add<engine::Image>();
  image.SetSprite(sprite);
  image.SetKeepAspect(true);
  image.SetCatchesPointer(false);
  return piece;
}

engine::TweenHandle Burst(SceneObject& piece, float distance) {
  const auto direction = engine::Matrix::Turned(engine::Random::Instance().Range(0.0f, 360.0f));
  return Tween(piece).Anchored(direction * Vec2{distance, 0}, kBurstSeconds).Relative();
}

}  // namespace

void MergeItemAnimation::SplitAndFly(const SceneObject* from, const engine::Sprite* sprite, const SceneObject* to,
                                     std::function<void(bool isLast)> onReach, const Pieces& pieces) {
  if (!from || !to) return onReach(true);
  const int count = std::min(pieces.sum, kMostPieces);
  const auto reached = [onReach = std::move(onReach), left = std::make_shared<int>(count)] { onReach(--*left == 0); };
  for (int i = 0; i < count; ++i) {
    SceneObject& piece = AddPiece(sprite, from->Place().World(), pieces.size);
    engine::Sequence flight(piece);
    if (pieces.scatter > 0) flight.Append(Burst(piece, pieces.scatter).Ease(Ease::OutCubic));
    const float seconds = pieces.seconds + pieces.apart * static_cast<float>(i);
    flight.Append(Tween(piece).World(to->Place().World(), seconds).Ease(pieces.ease))
        .OnDone([&piece, sound = pieces.sound] {
          if (sound) SoundExtension::PlaySound(UiSounds::Done);
          piece.Destroy();
        })
        .OnKill(reached);
  }
}

void MergeItemAnimation::SplitAndFly(const SceneObject* from, const engine::Sprite* sprite, const SceneObject* to,
                                     const Pieces& pieces, std::function<void()> onReach) {
  const auto reached = [onReach = std::move(onReach)](bool isLast) {
    if (isLast && onReach) onReach();
  };
  SplitAndFly(from, sprite, to, reached, pieces);
}

void MergeItemAnimation::MergeItemFreeFly(const SceneObject* from, const engine::Sprite* sprite, const SceneObject* to,
                                          float seconds, std::function<void()> onReach) {
  SplitAndFly(from, sprite, to, Straight(seconds), std::move(onReach));
}

void MergeItemAnimation::SplitAndFade(const SceneObject& from, const engine::Sprite* sprite) {
  constexpr float kSize = 42, kDistance = 35, kStartScale = 0.8f, kEndScale = 0.4f, kEndAlpha = 0.1f;
  for (int i = 0; i < kMostPieces; ++i) {
    SceneObject& piece = AddPiece(sprite, from.Place().World(), kSize);
    piece.Place().SetScale(kStartScale);
    Burst(piece, kDistance);
    Tween(piece).Scale(kEndScale, kBurstSeconds);
    Tween(*piece.Get<engine::Image>()).Alpha(kEndAlpha, kBurstSeconds).OnDone([&piece] { piece.Destroy(); });
  }
}

}  // namespace game
