#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "engine/base/values/Geometry.h"
#include "engine/draw/pixels/Bitmap.h"
#include "engine/draw/pixels/Packer.h"

namespace engine {

/// Where an image lies in a texture, from the upper left (0, 0) to the lower right (1, 1).
struct Patch {
  int texture = -1;
  Vec2 from, to;
  Vec2 pixels;
};

/// Packs images into a few large shared pages when they are first needed. Very large images get textures of their own.
class Textures : public Singleton<Textures> {
 public:
  struct Upload {
    int texture, x, y;
    Bitmap image;
  };
  using Uploader = std::function<void(const Upload&)>;

  Patch Add(Bitmap image);
  /// Replaces the image if the new one has the same size. Otherwise drops the old one and returns an empty patch.
  Patch Replace(const Patch& patch, const Bitmap& image);
  /// Marks the patch as shown in this frame. Returns false if its texture was dropped; then the image must be added
  /// again.
  bool Use(const Patch& patch);
  /// A white spot at the same place in every page. Plain colours use it, so they never need a change of texture.
  static Vec2 White() { return {1.5f / kPageWidth, 1.5f / kPageHeight}; }
  bool IsPage(int texture) const { return Lives(texture) && sheets_[static_cast<size_t>(texture)]->packer.has_value(); }
  /// Returns a page for plain colours when none is in use.
  int AnyPage();

  // For the renderer
  /// Passes new images to `uploader` as soon as they are added. Without an uploader, they wait in memory.
  void SetUploader(Uploader uploader);
  Vec2 SizeOf(int texture) const;
  bool Lives(int texture) const {
    const auto i = static_cast<size_t>(texture);
    return texture >= 0 && i < sheets_.size() && sheets_[i];
  }
  /// Must be called when a frame is complete: large textures that it doesn't show may now be dropped.
  void EndPainting();
  void EndFrame();
  /// Drops all textures. Images are packed again when they are next needed.
  void DropAll();

 private:
  friend class Singleton<Textures>;
  static constexpr int kPageWidth = 2048, kPageHeight = 1024;
  struct Sheet {
    int w, h;
    std::optional<Packer> packer;  ///< none if the sheet holds a single image
    long lastUse;
    size_t Bytes() const { return static_cast<size_t>(w) * h * sizeof(Pixel); }
  };

  static Vec2 InPage(Vec2 pixels);
  int AddSheet(int w, int h, bool shared);
  void UploadOrKeep(Upload upload);
  int PageFor(int w, int h, Packer::Spot& spot);
  size_t BytesOf(bool shared) const;
  /// Drops the sheet that has not been shown for the longest time. Returns false if all were shown in frame `since` or
  /// later.
  bool DropOldest(bool shared, long since);

  std::vector<std::unique_ptr<Sheet>> sheets_;  ///< indexed by texture number; numbers are never reused
  std::vector<int> pages_;
  std::vector<Upload> waiting_;
  Uploader uploader_;
  long frame_ = 0;
  size_t maxPages_ = 0;  ///< the number of pages that one frame may need
};

}  // namespace engine
