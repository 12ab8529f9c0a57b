#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "engine/base/values/Geometry.h"
#include "engine/draw/pixels/Bitmap.h"
#include "engine/draw/pixels/Packer.h"

namespace engine {

/// Where an image lies in a texture: its corners from the upper left (0, 0) to the lower right (1, 1).
struct Patch {
  int texture = -1;
  Vec2 from, to;
  Vec2 pixels;
};

/// Packs images into a few large shared pages as they are first needed; very large ones get textures of their own.
class Textures : public Singleton<Textures> {
 public:
  struct Upload {
    int texture, x, y;
    Bitmap image;
  };
  using Taker = std::function<void(const Upload&)>;

  Patch Add(Bitmap image);
  /// Puts another image there if it is as large. Otherwise the old one is given up, and the answer is no patch.
  Patch Replace(const Patch& patch, const Bitmap& image);
  /// Notes that the patch is shown in this frame. False when its texture was given up: add the image again.
  bool Use(const Patch& patch);
  /// A white place; it lies at the same place in every page, so plain colours never change the texture.
  static Vec2 White() { return {1.5f / kPageWidth, 1.5f / kPageHeight}; }
  bool IsPage(int texture) const { return Lives(texture) && sheets_[static_cast<size_t>(texture)]->packer.has_value(); }
  /// A page for plain colours where nothing else is drawn.
  int AnyPage();

  // For the renderer.
  /// From now on brings images to the driver as they come, so that none waits in memory. None: they wait.
  void HandTo(Taker taker);
  Vec2 SizeOf(int texture) const;
  bool Lives(int texture) const {
    const auto i = static_cast<size_t>(texture);
    return texture >= 0 && i < sheets_.size() && sheets_[i];
  }
  /// The frame has all its pictures: large ones that it does not show may go.
  void EndPainting();
  void EndFrame();
  /// Everything is packed anew when it is next needed.
  void Forget();

 private:
  friend class Singleton<Textures>;
  static constexpr int kPageWidth = 2048, kPageHeight = 1024;
  struct Sheet {
    int w, h;
    std::optional<Packer> packer;  ///< none: holds a single image
    long lastUse;
    size_t Bytes() const { return static_cast<size_t>(w) * h * sizeof(Pixel); }
  };

  static Vec2 InPage(Vec2 pixels);
  int AddSheet(int w, int h, bool shared);
  void Hand(Upload upload);
  int PageFor(int w, int h, Packer::Spot& spot);
  size_t Held(bool shared) const;
  /// The one that was shown longest ago. False when this frame shows all of them.
  bool GiveUpOldest(bool shared);

  std::vector<std::unique_ptr<Sheet>> sheets_;  ///< by the number of the texture, which is never used again
  std::vector<int> pages_;
  std::vector<Upload> waiting_;
  Taker taker_;
  long frame_ = 0;
  size_t enoughPages_ = 0;  ///< for what one frame shows
};

}  // namespace engine
