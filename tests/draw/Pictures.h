#pragma once

#include <fstream>
#include <functional>
#include <string>

#include "engine/base/files/Files.h"
#include "engine/base/text/Json.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/pixels/PackedPicture.h"
#include "support/TempFolder.h"

namespace engine {

constexpr Pixel kRed{255, 0, 0, 255}, kGreen{0, 255, 0, 255}, kBlue{0, 0, 255, 255}, kBlack{0, 0, 0, 255},
    kPaper{255, 255, 255, 255};

inline std::ostream& operator<<(std::ostream& out, Pixel p) {
  return out << "(" << int{p.r} << " " << int{p.g} << " " << int{p.b} << " " << int{p.a} << ")";
}

/// A content folder with pictures drawn by the test.
class MadePictures {
 public:
  using Drawing = std::function<Pixel(int x, int y)>;

  /// Adds a file to a picture. `more` holds further members of its entry.
  void Add(const std::string& name, int w, int h, float scale, const Drawing& drawing, Json more = {}) {
    Bitmap image(w, h);
    for (int y = 0; y < h; ++y) {
      for (int x = 0; x < w; ++x) image.At(x, y) = drawing(x, y);
    }
    std::string file = name + ToText(scale) + ".pix";
    std::ranges::replace(file, '/', '-');
    std::ofstream(folder_.Path() / file, std::ios::binary) << PackPicture(image);
    AddFile(name, file, scale, w / scale, h / scale);
    for (const auto& [key, value] : more.items()) index_[name][key] = value;
  }
  void AddFile(const std::string& name, const std::string& file, float scale, float w, float h) {
    index_[name]["w"] = w;
    index_[name]["h"] = h;
    index_[name]["files"].push_back({{"file", file}, {"scale", scale}});
  }
  void Load() {
    std::ofstream(folder_.Path() / "pictures.json") << index_.dump();
    Pictures::Instance().Load(folder_.Path());
  }
  const std::filesystem::path& Folder() const { return folder_; }

 private:
  TempFolder folder_;
  Json index_;
};

}  // namespace engine
