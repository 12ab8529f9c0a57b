#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/anim/particles/ParticleLook.h"
#include "engine/base/links/Signal.h"
#include "engine/draw/Painter.h"
#include "engine/ui/Graphic.h"

namespace engine {

/// Small particles that fly from the middle of the object: a burst, smoke, a trail. They don't catch the pointer.
class Particles : public Graphic {
 public:
  Particles() { SetCatchesPointer(false); }

  /// Chooses a look from content/particles.json. An unknown name is logged and changes nothing.
  void SetLook(std::string_view name);
  /// Uses another picture for the particles. If there is none of that name, no particles appear.
  void SetPicture(std::string_view name);

  /// Plays from the beginning.
  void Play();
  /// Stops new particles from appearing. Those in the air fly on.
  void Stop() { emitting_ = false; }
  void Clear() { pieces_.clear(); }
  /// True while particles appear or fly.
  bool Playing() const { return emitting_ || !pieces_.empty(); }
  /// Emitted when the last particle has gone.
  Signal<> Stopped;

  // All particles on this object and below it
  static void PlayParticle(const SceneObject& object);
  static void StopBelow(const SceneObject& object);
  static void ClearBelow(const SceneObject& object);
  static void SetParticleOrder(const SceneObject& object, int order);

  /// Draws them above everything of a lower order, wherever the object is in the tree.
  void SetOrder(int order);
  int Order() const;

  void OnLateFrame() override;
  void Draw(Painter& painter, float alpha) override;

 private:
  struct Piece {
    const Sprite* sprite;
    engine::Colour colour;
    /// Where it began: in the world if it stays behind, otherwise on the object.
    Vec2 from;
    Vec2 speed;
    float age, life, size, turn, spin, phase;
  };

  void Add();
  Vec2 OffsetOf(const Piece& piece) const;

  const ParticleLook* look_ = nullptr;
  std::vector<const Sprite*> sprites_;
  std::vector<engine::Colour> colours_;
  std::vector<Piece> pieces_;
  bool emitting_ = false;
  double time_ = 0, owed_ = 0;
};

}  // namespace engine
