#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/anim/particles/ParticleLook.h"
#include "engine/base/links/Signal.h"
#include "engine/draw/Painter.h"
#include "engine/ui/Graphic.h"

namespace engine {

/// Small pieces that fly from the middle of the object: a burst, smoke, a trail. Catches no pointers.
class Particles : public Graphic {
 public:
  Particles() { SetCatches(false); }

  /// By name, as in content/particles.json. One that does not exist is logged and changes nothing.
  void SetLook(std::string_view name);
  /// Other pictures for the pieces; one that does not exist is none.
  void SetPicture(std::string_view name);

  /// From the beginning.
  void Play();
  /// No more pieces come; those that fly go on.
  void Stop() { flows_ = false; }
  void Clear() { pieces_.clear(); }
  /// While pieces come or fly.
  bool Playing() const { return flows_ || !pieces_.empty(); }
  /// After the last piece has gone.
  Signal<> Stopped;

  // Everything of the kind here and below
  static void PlayBelow(const SceneObject& object);
  static void StopBelow(const SceneObject& object);
  static void ClearBelow(const SceneObject& object);

  /// Above everything of a lower order, wherever the object stands.
  void SetOrder(int order);
  int Order() const;

  void OnLateFrame() override;
  void Draw(Painter& painter, float alpha) override;

 private:
  struct Piece {
    const Sprite* sprite;
    engine::Colour colour;
    /// Where it began: in the world when it stays behind, else on the object.
    Vec2 from;
    Vec2 speed;
    float age, life, size, turn, spin, phase;
  };

  void Add();
  Vec2 PlaceOf(const Piece& piece) const;

  const ParticleLook* look_ = nullptr;
  std::vector<const Sprite*> sprites_;
  std::vector<engine::Colour> colours_;
  std::vector<Piece> pieces_;
  bool flows_ = false;
  double time_ = 0, owed_ = 0;
};

}  // namespace engine
