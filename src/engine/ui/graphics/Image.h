#pragma once

#include <string_view>
#include <vector>

#include "engine/draw/Painter.h"
#include "engine/ui/Graphic.h"

namespace engine {

/// A picture that fills the object. If it has borders, it is stretched in nine slices. Without a picture it draws
/// nothing, but still catches the pointer.
class Image : public Graphic {
 public:
  Image() = default;
  explicit Image(std::string_view picture) : sprite_(Pictures::Instance().Find(picture)) {}

  const engine::Sprite* Sprite() const { return sprite_; }
  void SetSprite(const engine::Sprite* sprite);
  /// Finds the picture by name. If there is none of that name, the image is empty.
  void SetPicture(std::string_view name) { SetSprite(Pictures::Instance().Find(name)); }

  engine::Look Look() const { return paint_.look; }
  void SetLook(engine::Look look) { paint_.look = look; }
  /// The part of the picture that is shown, from 0 to 1.
  float Fill() const { return paint_.fill; }
  void SetFill(float part) { paint_.fill = std::clamp(part, 0.0f, 1.0f); }
  engine::FillShape FillShape() const { return paint_.fillShape; }
  void SetFillShape(engine::FillShape shape) { paint_.fillShape = shape; }
  float Radius() const { return paint_.radius; }
  void SetRadius(float radius) { paint_.radius = radius; }
  bool Mirrored() const { return paint_.mirrored; }
  void SetMirrored(bool mirrored) { paint_.mirrored = mirrored; }
  /// Sets the colours of the picture's marks (the parts whose colour can vary), in the picture's order.
  void SetMarks(std::vector<engine::Colour> colours) { marks_ = std::move(colours); }
  /// Makes the picture as large as fits into the object without distortion, aligned at the pivot.
  void SetKeepAspect(bool keep) { keepAspect_ = keep; }
  /// Whether the picture casts a soft shadow, as if it lay on paper.
  bool Shadow() const { return shadow_; }
  void SetShadow(bool shadow) { shadow_ = shadow; }

  /// Gives the object the picture's own size.
  void SetNativeSize();

  void Draw(Painter& painter, float alpha) override;
  Vec2 PreferredSize(float width) const override;

 private:
  Rect PictureBox() const;

  const engine::Sprite* sprite_ = nullptr;
  Paint paint_;
  std::vector<engine::Colour> marks_;
  bool keepAspect_ = false, shadow_ = false;
};

}  // namespace engine
