#include "engine/draw/Painter.h"

#include "engine/draw/Frame.h"
#include "engine/draw/Slices.h"
#include "engine/draw/SpriteSource.h"

namespace engine {
namespace {

// Returns how many pixels a unit takes, in the direction in which it takes most.
float PixelsPerUnit(const Matrix& toPixels, Vec2 by = {1, 1}) {
  return std::max(std::hypot(toPixels.a, toPixels.b) * by.x, std::hypot(toPixels.c, toPixels.d) * by.y);
}

// Returns the same for a picture of that size that is drawn on triangles, judging by the first of them.
float PixelsPerUnit(const Matrix& toPixels, std::span<const Corner> corners, Vec2 size) {
  const auto area = [](Vec2 a, Vec2 b, Vec2 c) {
    const Vec2 u = b - a, v = c - a;
    return std::abs(u.x * v.y - u.y * v.x);
  };
  const float shown = area(corners[0].position, corners[1].position, corners[2].position) * std::abs(toPixels.Area());
  const float held = area(corners[0].uv, corners[1].uv, corners[2].uv) * size.x * size.y;
  return held > 0 ? std::sqrt(shown / held) : 0;
}

Matrix Mirrored(const Matrix& matrix, const Rect& box) {
  return matrix * Matrix{-1, 0, 0, 1, 2 * box.Centre().x, 0};
}

// Clips that apply to a single picture, in addition to those already set.
class ScopedClips {
 public:
  explicit ScopedClips(std::vector<Clip>& clips) : clips_(clips), before_(clips.size()) {}
  ~ScopedClips() { clips_.erase(clips_.begin() + static_cast<ptrdiff_t>(before_), clips_.end()); }
  ScopedClips(const ScopedClips&) = delete;
  ScopedClips& operator=(const ScopedClips&) = delete;

 private:
  std::vector<Clip>& clips_;
  size_t before_;
};

// Calls `draw` with clips that leave only the filled part.
template <class F>
void DrawFilled(std::vector<Clip>& clips, const Matrix& toPixels, const Rect& box, const Paint& paint, F&& draw) {
  if (paint.fill <= 0) return;
  if (paint.fill >= 1) return draw();
  if (paint.fillShape == FillShape::Ring) {
    for (const float from : {0.0f, 0.5f}) {
      if (paint.fill <= from) continue;
      const ScopedClips own(clips);
      clips.push_back(Clip::Wedge(toPixels, box.Centre(), from, std::min(paint.fill, from + 0.5f)));
      draw();
    }
    return;
  }
  const bool across = paint.fillShape == FillShape::FromLeft;
  const Rect part{box.x, box.y, across ? box.w * paint.fill : box.w, across ? box.h : box.h * paint.fill};
  const ScopedClips own(clips);
  clips.push_back(Clip::Box(toPixels, part, 0));
  draw();
}

// Cuts a shape to the part of the sprite that its files cover.
void CutToArea(Polygon& shape, const Rect& covered) {
  shape.Cut([&](const Vertex& v) { return v.uv.x - covered.x; });
  shape.Cut([&](const Vertex& v) { return covered.Right() - v.uv.x; });
  shape.Cut([&](const Vertex& v) { return v.uv.y - covered.y; });
  shape.Cut([&](const Vertex& v) { return covered.Top() - v.uv.y; });
}

}  // namespace

Painter::Painter() : frame_(std::make_unique<Frame>()) {}
Painter::~Painter() = default;

void Painter::Begin(const Matrix& view, Vec2 pixels) {
  frame_->view = frame_->wholeView = view;
  frame_->vertices.clear();
  frame_->batches.clear();
  frame_->fades.clear();
  frame_->edge = 0;
  frame_->clips.clear();
  frame_->clips.push_back(Clip::Box({}, {0, 0, pixels.x, pixels.y}, 0));
}

void Painter::SetWorld(const Matrix& world) {
  frame_->view = frame_->wholeView * world;
}

void Painter::Draw(const Sprite& sprite, const Matrix& toWorld, const Rect& box, const Paint& paint) {
  const Rect& area = sprite.source_->area;
  const Vec2 size = sprite.Size();
  const Edges border = sprite.Border();
  const Slices columns(size.x, border.left, border.right, area.Left(), area.Right(), box.w);
  const Slices rows(size.y, border.top, border.bottom, area.Bottom(), area.Top(), box.h);
  const Matrix toPixels = frame_->view * toWorld, shown = paint.mirrored ? Mirrored(toPixels, box) : toPixels;
  const Rect covered{box.x + columns.From(), box.Top() - rows.To(), columns.To() - columns.From(),
                     rows.To() - rows.From()};
  if (!frame_->Shows(shown, covered)) return;

  const float scale = PixelsPerUnit(toPixels, sprite.Sliced() ? Vec2{1, 1} : Vec2{box.w / size.x, box.h / size.y});
  const Patch patch = sprite.source_->Pixels(scale, paint.look);
  if (patch.texture < 0) return;
  const Vec2 unit = (patch.to - patch.from) * Vec2{1 / area.w, 1 / area.h};
  const auto within = [&](float x, float y) { return patch.from + (Vec2{x, y} - area.Min()) * unit; };

  const ScopedClips own(frame_->clips);
  if (paint.radius > 0) frame_->clips.push_back(Clip::Box(toPixels, box, paint.radius));
  DrawFilled(frame_->clips, toPixels, box, paint, [&] {
    for (const Strip& row : rows.Each()) {
      for (const Strip& column : columns.Each()) {
        const Patch part{
            patch.texture, within(column.sourceFrom, row.sourceFrom), within(column.sourceTo, row.sourceTo), {}};
        const Rect place{box.x + column.targetFrom, box.Top() - row.targetTo, column.targetTo - column.targetFrom,
                         row.targetTo - row.targetFrom};
        frame_->AddBox(part, shown, place, Light(paint.colour, paint.blend), paint.blend);
      }
    }
  });
  DrawMarks(sprite, toWorld, box, paint);
}

void Painter::DrawMarks(const Sprite& sprite, const Matrix& toWorld, const Rect& box, const Paint& paint) {
  const auto& marks = sprite.source_->marks;
  for (size_t i = 0; i < std::min(marks.size(), paint.marks.size()); ++i) {
    Paint mark = paint;
    mark.colour = paint.marks[i] * paint.colour;
    mark.marks = {};
    if (marks[i]) Draw(*marks[i], toWorld, box, mark);
  }
}

void Painter::DrawShadow(const Sprite& sprite, const Matrix& toWorld, const Rect& box, const Colour& colour, Vec2 shift,
                         float blur) {
  Sprite::Source& source = *sprite.source_;
  const Vec2 stretch = {box.w / sprite.Size().x, box.h / sprite.Size().y};
  const float filePixels = source.files.front().scale / std::max(stretch.x, stretch.y);
  constexpr float kStep = 0.25f;
  const float deviation = std::round(blur * filePixels / kStep) * kStep;
  const Matrix toPixels = frame_->view * toWorld;
  if (!frame_->Shows(toPixels, box)) return;
  const Patch patch = source.ShadowPixels(deviation);
  if (patch.texture < 0) return;
  const Rect& area = source.area;
  const Vec2 border = stretch * (static_cast<float>(BlurBorder(deviation)) / source.files.front().scale);
  const Vec2 from = Vec2{box.x + area.x * stretch.x, box.Top() - area.Top() * stretch.y} + shift - border;
  const Vec2 size = area.Size() * stretch + border * 2;
  frame_->AddBox(patch, toPixels, {from.x, from.y, size.x, size.y}, Light(colour, Blend::Normal), Blend::Normal);
}

void Painter::Fill(const Matrix& toWorld, const Rect& box, const Colour& top, const Colour& low, float radius) {
  const Matrix toPixels = frame_->view * toWorld;
  if (toPixels.Area() == 0 || !frame_->Shows(toPixels, box)) return;
  const ScopedClips own(frame_->clips);
  Rect drawn = box;
  if (const Clip edge = Clip::Box(toPixels, box, radius); edge.Fades()) {
    // The outer half of the fading edge lies outside the box.
    const float more = 1 / std::sqrt(std::abs(toPixels.Area()));
    drawn = {box.x - more, box.y - more, box.w + 2 * more, box.h + 2 * more};
    frame_->clips.push_back(edge);
  }
  const Vec2 white = Textures::White();
  const Colour above = Light(top, Blend::Normal), below = Light(low, Blend::Normal);
  const Vertex corners[] = {{toPixels * Vec2{drawn.Left(), drawn.Top()}, white, above},
                            {toPixels * drawn.Max(), white, above},
                            {toPixels * Vec2{drawn.Right(), drawn.Bottom()}, white, below},
                            {toPixels * drawn.Min(), white, below}};
  frame_->Add(frame_->PlainPage(), Blend::Normal, corners);
}

void Painter::Draw(const Sprite* sprite, const Matrix& toWorld, std::span<const Corner> corners, Blend blend) {
  if (corners.size() < 3) return;
  const Matrix toPixels = frame_->view * toWorld;
  Patch patch;
  Rect covered{0, 0, 1, 1};
  if (sprite) {
    const Vec2 unit{1 / sprite->Size().x, 1 / sprite->Size().y};
    const Rect& area = sprite->source_->area;
    covered = RectBetween(area.Min() * unit, area.Max() * unit);
    patch = sprite->source_->Pixels(PixelsPerUnit(toPixels, corners, sprite->Size()), Look::Plain);
    if (patch.texture < 0) return;
  } else {
    patch = {frame_->PlainPage(), Textures::White(), Textures::White(), {}};
  }
  const Vec2 unit = (patch.to - patch.from) * Vec2{1 / covered.w, 1 / covered.h};
  for (size_t i = 0; i + 2 < corners.size(); i += 3) {
    Polygon shape;
    for (const Corner& corner : corners.subspan(i, 3)) {
      shape.Add({toPixels * corner.position, corner.uv, Light(corner.colour, blend)});
    }
    if (sprite) CutToArea(shape, covered);
    for (Vertex& v : shape.Corners()) v.uv = patch.from + (v.uv - covered.Min()) * unit;
    if (!shape.Empty()) frame_->Add(patch.texture, blend, shape.Corners());
  }
}

void Painter::PushClip(const Matrix& toWorld, const Rect& box, float radius) {
  frame_->clips.push_back(Clip::Box(frame_->view * toWorld, box, radius));
}

void Painter::PopClip() {
  frame_->clips.pop_back();
}

void Painter::BeginFade(float alpha) {
  frame_->fades.push_back({frame_->vertices.size(), frame_->vertices.size(), alpha});
  frame_->edge = frame_->vertices.size();
}

void Painter::EndFade() {
  frame_->edge = frame_->fades.back().end = frame_->vertices.size();
}

int Painter::DrawCalls() const {
  return static_cast<int>(frame_->batches.size());
}

}  // namespace engine
