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

/// Clothes, and whose colours they take.
struct Outfit {
  Skin skin;
  Colouring colours;
};

/// Shows a rig inside the object's rectangle, in its skin, doing one thing after the other. While it is hidden it
/// stands still.
class Skeleton : public Graphic {
 public:
  const engine::Rig* Rig() const { return rig_.get(); }
  /// Another rig: skin, animation and listeners of the old one go.
  void SetRig(std::shared_ptr<const engine::Rig> rig);

  // What it wears. A name that does not exist is logged and changes nothing.
  void SetSkin(const Skin& skin);
  void SetSkin(std::string_view name);
  /// Its pictures over the present ones.
  void AddSkin(const Skin& skin);
  void AddSkin(std::string_view name);

  // What it does: one animation at a time. A name that does not exist is logged and changes nothing.
  void SetAnimation(std::string_view name, bool loop);
  /// After the present one, or after its present round.
  void AddAnimation(std::string_view name, bool loop);
  void ClearAnimation();
  /// "" for none. One that has ended stays, in its last moment.
  const std::string& AnimationName() const;
  void SetSpeed(float speed) { speed_ = speed; }

  /// At each end, of rounds too, after the events up to there.
  Signal<const std::string&> Completed;
  Signal<const std::string&> EventReached;

  bool Mirrored() const { return mirrored_; }
  void SetMirrored(bool mirrored) { mirrored_ = mirrored; }
  engine::Look Look() const { return look_; }
  void SetLook(engine::Look look) { look_ = look; }

  /// Where in the world a point of the rig's drawing is now, carried by that bone.
  Vec2 PlaceOf(std::string_view bone, Vec2 point) const;

  void OnLateFrame() override;
  void Draw(Painter& painter, float alpha) override;

 protected:
  virtual void Move(double seconds);
  virtual void AddTo(Stance& stance) const;
  virtual void AddTo(SkinList& worn) const;
  /// All that shows, with what the animations put on.
  virtual engine::Outfit Outfit(const SkinList& moving) const;
  /// What of the rig's drawing is seen.
  virtual Rect View() const;
  /// On top of everything, in the units of the rig with y upwards.
  virtual void DrawInFront(Painter& /*painter*/, const Matrix& /*toWorld*/, const Paint& /*paint*/) {}
  void OutfitChanged() { dressed_ = false; }
  /// What is drawn there now; none for an empty slot.
  const Sprite* SlotSprite(int slot) const { return sprites_[slot]; }

 private:
  const Animation* Find(std::string_view name) const;
  const Skin* FindSkin(std::string_view name) const;
  void Dress();
  /// From the units of the rig, y upwards.
  Matrix RigToWorld() const;
  std::vector<Matrix> Bones() const;

  std::shared_ptr<const engine::Rig> rig_;
  Skin skin_;
  bool dressed_ = false, mirrored_ = false, ended_ = false;
  engine::Look look_ = engine::Look::Plain;
  SkinList worn_;
  /// What is drawn in each slot.
  std::vector<const Sprite*> sprites_;

  Playing present_;
  std::deque<Playing> next_;
  int settings_ = 0;
  float speed_ = 1;
};

}  // namespace engine
