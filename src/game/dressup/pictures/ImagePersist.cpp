/*
 * Keeps a picture in two stages: as a waiting bitmap and, once applied, among the engine's
 * pictures under its path. Save() fills the first stage and has a worker encode the PNG. Read()
 * loads the file only if both stages are empty, and then applies what is waiting.
 */
#include "game/dressup/pictures/ImagePersist.h"

#include <cmath>
#include <filesystem>
#include <utility>

#include "engine/base/files/Files.h"
#include "engine/base/run/Log.h"
#include "engine/base/run/Worker.h"
#include "engine/base/text/Format.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/pixels/Png.h"

namespace game {

void ImagePersist::Save(engine::Bitmap image, bool apply) {
  // The worker gets its own copies of the image and the path, since the image is moved into
  // waiting_ right below.
  engine::Worker::Instance().Run([image] { return engine::ToPng(image); },
                                 [path = path_](const std::optional<std::string>& png) {
                                   const engine::WritableFolder& saved = engine::Files::Instance().Saved();
                                   if (png && !saved.Root().empty()) saved.Write(path, *png);
                                 });
  waiting_ = std::move(image);
  isApplied_ = false;
  if (apply) Apply();
}

void ImagePersist::Apply() {
  const engine::Vec2 size{static_cast<float>(waiting_.w), static_cast<float>(waiting_.h)};
  // The exchange leaves waiting_ empty, so the next Read() doesn't apply the picture again.
  engine::Pictures::Instance().Put(path_, std::exchange(waiting_, {}), size);
  isApplied_ = true;
}

bool ImagePersist::Read() {
  const engine::WritableFolder& saved = engine::Files::Instance().Saved();
  if (!isApplied_ && waiting_.Empty() && !saved.Root().empty() && saved.Has(path_)) {
    try {
      if (std::filesystem::is_empty(saved.Full(path_))) {
        engine::Log::Error("ReadTexture2D Failed! bytes is null. mPersistPath: " + path_);
        return false;
      }
      waiting_ = engine::LoadForeignPicture(saved.Full(path_));
    } catch (const std::exception& error) {
      engine::Log::Error(
          engine::Format("ReadTexture2D Failed! mPersistPath: {0}, StackTrace: {1}", path_, error.what()));
    }
  }
  if (!waiting_.Empty()) Apply();
  return isApplied_;
}

engine::Vec2 GetRTSize(int maxSize, engine::Vec2 screen) {
  const auto longer = static_cast<float>(maxSize);
  // With a maxSize of 1024, a screen of 1080 x 1920 gives 576 x 1024. Equal sides take the second
  // return and give a square.
  if (screen.x > screen.y) return {longer, std::nearbyint(longer * screen.y / screen.x)};
  return {std::nearbyint(longer * screen.x / screen.y), longer};
}

}  // namespace game
