#pragma once

#include <deque>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/anim/person/Rig.h"
#include "engine/base/links/Signal.h"
#include "engine/draw/Painter.h"
#include "engine/ui/Graphic.h"

namespace engine {

/// What a skeleton wears, and whose colours that takes.
struct Outfit {
  Skin skin;
  Colouring colours;
};

/// Shows a rig inside the object's rectangle: wearing its skin, and playing one animation after another. It stands
/// still while it is hidden.
class Skeleton : public Graphic {
 public:
  const engine::Rig* Rig() const { return rig_.get(); }
  /// Sets another rig. The skin, the animation and the listeners of the old one are removed.
  void SetRig(std::shared_ptr<const engine::Rig> rig);

  // What it wears. Unknown names are logged and change nothing.
  void SetSkin(const Skin& skin);
  void SetSkin(std::string_view name);
  /// Puts the pictures of another skin over the present ones.
  void AddSkin(const Skin& skin);

  // What it does: one animation at a time. Unknown names are logged and change nothing.
  void SetAnimation(std::string_view name, bool loop);
  /// Plays an animation after the present one. If that one loops, it finishes its round first.
  void AddAnimation(std::string_view name, bool loop);
  void ClearAnimation();
  /// The name of the present animation, or "". An animation that has ended stays in its last moment until another one
  /// comes.
  const std::string& AnimationName() const;
  void SetSpeed(float speed) { speed_ = speed; }

  /// Emitted whenever an animation ends, and after each round of a loop. Events up to that point come first.
  Signal<const std::string&> Completed;
  Signal<const std::string&> EventReached;

  bool Mirrored() const { return mirrored_; }
  void SetMirrored(bool mirrored) { mirrored_ = mirrored; }
  engine::Look Look() const { return look_; }
  void SetLook(engine::Look look) { look_ = look; }

  /// Returns where in the world a point of the rig's drawing is now, if that bone carries it.
  Vec2 PlaceOf(std::string_view bone, Vec2 point) const;

  void OnLateFrame() override;
  void Draw(Painter& painter, float alpha) override;

 protected:
  virtual void Move(double seconds);
  virtual void AddTo(Stance& stance) const;
  virtual void AddTo(SkinList& worn) const;
  /// Returns everything that is shown. `moving`: the skins that animations put on.
  virtual engine::Outfit Outfit(const SkinList& moving) const;
  /// The part of the rig's drawing that is seen.
  virtual Rect View() const;
  /// Draws on top of everything, in the units of the rig with y pointing up.
  virtual void DrawInFront(Painter& /*painter*/, const Matrix& /*toWorld*/, const Paint& /*paint*/) {}
  void OutfitChanged() { dressed_ = false; }
  /// The picture that a slot shows now, or nullptr.
  const Sprite* SlotSprite(int slot) const { return sprites_[slot]; }

 private:
  const Animation* Find(std::string_view name) const;
  const Skin* FindSkin(std::string_view name) const;
  void Dress();
  /// Converts from the units of the rig, with y pointing up.
  Matrix RigToWorld() const;
  std::vector<Matrix> Bones() const;

  std::shared_ptr<const engine::Rig> rig_;
  Skin skin_;
  bool dressed_ = false, mirrored_ = false, ended_ = false;
  engine::Look look_ = engine::Look::Plain;
  SkinList worn_;
  /// The picture that each slot shows.
  std::vector<const Sprite*> sprites_;

  Playing current_;
  std::deque<Playing> next_;
  int settings_ = 0;
  float speed_ = 1;
};

}  // namespace engine
