/*
 * Stores a bitmap as a short head followed by its raw pixels, compressed with zstd, and reads it
 * back. LoadPicture fetches the file and leaves the checks to Unpack, which turns down a wrong
 * sign, size or length, so that a damaged file ends in an exception.
 */
#include "engine/draw/pixels/PackedPicture.h"

#include <zstd.h>

#include <algorithm>
#include <cstring>
#include <optional>
#include <stdexcept>

#include "engine/base/files/Files.h"

namespace engine {
namespace {

// Copied byte for byte to the start of the file, so a change to these fields changes the file
// format.
struct Head {
  char sign[4] = {'P', 'I', 'X', '1'};
  int32_t w = 0, h = 0;
};
constexpr int kLongestSide = 1 << 14;

size_t Bytes(const Bitmap& image) {
  return image.pixels.size() * sizeof(Pixel);
}

bool Unpack(std::string_view packed, Bitmap& image) {
  Head head;
  if (packed.size() < sizeof head || std::memcmp(packed.data(), head.sign, sizeof head.sign) != 0) return false;
  std::memcpy(&head, packed.data(), sizeof head);
  packed.remove_prefix(sizeof head);
  if (std::min(head.w, head.h) < 1 || std::max(head.w, head.h) > kLongestSide) return false;
  // Checked before memory is allocated for the pixels. The values by which zstd reports an error
  // or an unknown size are far larger than any size allowed here, so they fail too.
  if (ZSTD_getFrameContentSize(packed.data(), packed.size()) != sizeof(Pixel) * head.w * head.h) return false;
  image = Bitmap(head.w, head.h);
  return ZSTD_decompress(image.pixels.data(), Bytes(image), packed.data(), packed.size()) == Bytes(image);
}

}  // namespace

std::string PackPicture(const Bitmap& image) {
  constexpr int kLevel = 3;  // higher levels make the builder slow and the files hardly smaller
  const Head head{.w = image.w, .h = image.h};
  // Makes room for the worst case. The string is cut to the real length after compression.
  std::string packed(sizeof head + ZSTD_compressBound(Bytes(image)), 0);
  std::memcpy(packed.data(), &head, sizeof head);
  packed.resize(sizeof head + ZSTD_compress(packed.data() + sizeof head, packed.size() - sizeof head,
                                            image.pixels.data(), Bytes(image), kLevel));
  return packed;
}

Bitmap LoadPicture(const std::filesystem::path& file) {
  const std::optional<std::string> packed = Folder(file.parent_path()).Read(file.filename().string());
  Bitmap image;
  if (!packed) throw std::runtime_error(file.string() + ": the picture cannot be read");
  if (!Unpack(*packed, image)) throw std::runtime_error(file.string() + ": the picture is damaged");
  return image;
}

}  // namespace engine
