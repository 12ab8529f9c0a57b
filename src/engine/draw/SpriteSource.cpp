#include "engine/draw/SpriteSource.h"

#include "engine/base/run/Log.h"
#include "engine/draw/pixels/PackedPicture.h"

namespace engine {

Bitmap Sprite::Source::File::Read() {
  if (made) return *made;
  if (broken) return {};
  try {
    return LoadPicture(path);
  } catch (const std::exception& error) {
    broken = true;
    Log::Error(error.what());
    return {};
  }
}

void Sprite::Source::File::TakeOverTexture(const File& old) {
  constexpr auto kPlain = static_cast<size_t>(Look::Plain);
  looks[kPlain] = Textures::Instance().Replace(old.looks[kPlain], *made);
}

Sprite::Source::File& Sprite::Source::FileFor(float scale) {
  // A picture that pulses a little must not change its file all the time.
  constexpr float kTolerance = 1.1f;
  for (File& file : files) {
    if (file.scale * kTolerance >= scale) return file;
  }
  return files.back();
}

Patch Sprite::Source::Pixels(float scale, Look look) {
  File& file = FileFor(scale);
  Patch& patch = file.looks[static_cast<size_t>(look)];
  if (Textures::Instance().Use(patch)) return patch;
  Bitmap image = file.Read();
  if (image.Empty()) return {};
  if (look == Look::Grey) image = Grey(std::move(image));
  if (look == Look::Silhouette) image = Silhouette(std::move(image));
  return patch = Textures::Instance().Add(std::move(image));
}

Patch Sprite::Source::ShadowPixels(float deviation) {
  const auto known = std::ranges::find(shadows, deviation, &Shadow::deviation);
  if (known != shadows.end() && Textures::Instance().Use(known->patch)) return known->patch;
  const Bitmap image = files.front().Read();
  if (image.Empty()) return {};
  const Patch patch = Textures::Instance().Add(Blurred(image, deviation));
  if (known != shadows.end()) {
    known->patch = patch;
  } else {
    shadows.push_back({deviation, patch});
  }
  return patch;
}

}  // namespace engine
