#include "engine/draw/Frame.h"

namespace engine {
namespace {

SDL_Vertex ToDriver(const Vertex& v) {
  const auto byte = [](float part) { return static_cast<Uint8>(std::clamp(part, 0.0f, 1.0f) * 255 + 0.5f); };
  return {{v.position.x, v.position.y},
          {byte(v.light.r), byte(v.light.g), byte(v.light.b), byte(v.light.a)},
          {std::clamp(v.uv.x, 0.0f, 1.0f), std::clamp(v.uv.y, 0.0f, 1.0f)}};
}

}  // namespace

Colour Light(const Colour& colour, Blend blend) {
  return {colour.r * colour.a, colour.g * colour.a, colour.b * colour.a, blend == Blend::Additive ? 0 : colour.a};
}

bool Painter::Frame::Shows(const Matrix& toPixels, const Rect& box) const {
  const Vertex corners[] = {{toPixels * box.Min()},
                            {toPixels * Vec2{box.Right(), box.Bottom()}},
                            {toPixels * box.Max()},
                            {toPixels * Vec2{box.Left(), box.Top()}}};
  if (std::ranges::any_of(clips, [&](const Clip& clip) { return clip.Misses(corners); })) return false;
  if (std::ranges::count_if(clips, [&](const Clip& clip) { return !clip.Holds(corners); }) < 2) return true;
  // Each clip may leave a part, and all of them nothing: the picture of a card that its list has scrolled away.
  Polygon seen(corners);
  for (const Clip& clip : clips) clip.Trim(seen);
  return !seen.Empty();
}

void Painter::Frame::Add(int texture, Blend blend, std::span<const Vertex> corners) {
  if (blend == Blend::Additive) blend = Blend::Normal;
  const bool continues = !batches.empty() && batches.back().texture == texture && batches.back().blend == blend &&
                         batches.back().first >= edge;
  if (!continues) {
    if (!batches.empty() && batches.back().first == vertices.size()) batches.pop_back();
    batches.push_back({texture, blend, vertices.size()});
  }
  if (std::ranges::all_of(clips, [&](const Clip& clip) { return clip.Holds(corners); })) return Write(corners);
  AddCut(Polygon(corners), 0);
}

void Painter::Frame::AddBox(const Patch& patch, const Matrix& toPixels, const Rect& box, const Colour& light,
                            Blend blend) {
  const Vertex corners[] = {{toPixels * Vec2{box.Left(), box.Top()}, patch.from, light},
                            {toPixels * box.Max(), {patch.to.x, patch.from.y}, light},
                            {toPixels * Vec2{box.Right(), box.Bottom()}, patch.to, light},
                            {toPixels * box.Min(), {patch.from.x, patch.to.y}, light}};
  Add(patch.texture, blend, corners);
}

int Painter::Frame::PlainPage() const {
  Textures& textures = Textures::Instance();
  const int last = batches.empty() ? -1 : batches.back().texture;
  return textures.IsPage(last) ? last : textures.AnyPage();
}

void Painter::Frame::AddCut(const Polygon& shape, size_t clip) {
  if (clip == clips.size()) return Write(shape.Corners());
  clips[clip].Cut(shape, [&](const Polygon& part) { AddCut(part, clip + 1); });
}

void Painter::Frame::Write(std::span<const Vertex> corners) {
  const SDL_Vertex first = ToDriver(corners[0]);
  SDL_Vertex last = ToDriver(corners[1]);
  for (const Vertex& corner : corners.subspan(2)) {
    const SDL_Vertex next = ToDriver(corner);
    vertices.insert(vertices.end(), {first, last, next});
    last = next;
  }
}

}  // namespace engine
