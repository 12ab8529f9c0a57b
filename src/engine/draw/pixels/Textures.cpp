#include "engine/draw/pixels/Textures.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

// If textures with a single image take more bytes than this, those that the frame doesn't show are dropped.
constexpr size_t kMaxSingles = 16u << 20;
// The same while a frame is being painted. The limit is higher, as a texture that is not shown yet may still be needed.
constexpr size_t kMaxInPainting = 32u << 20;
constexpr size_t kMaxPages = 2;
// An image with this many pixels is large enough to be worth its own draw call.
constexpr int kLargePixels = 1 << 18;

// Repeats the outermost pixels all around, so that neighbours don't bleed in when the image is stretched.
Bitmap WithBorder(const Bitmap& image) {
  Bitmap bordered;
  bordered.w = image.w + 2, bordered.h = image.h + 2;
  auto& pixels = bordered.pixels;
  pixels.reserve(static_cast<size_t>(bordered.w) * bordered.h);
  for (int y = -1; y <= image.h; ++y) {
    const auto row = image.pixels.begin() + static_cast<ptrdiff_t>(std::clamp(y, 0, image.h - 1)) * image.w;
    pixels.push_back(row[0]);
    pixels.insert(pixels.end(), row, row + image.w);
    pixels.push_back(row[image.w - 1]);
  }
  return bordered;
}

}  // namespace

Vec2 Textures::InPage(Vec2 pixels) {
  return {pixels.x / kPageWidth, pixels.y / kPageHeight};
}

Patch Textures::Add(Bitmap image) {
  const Vec2 pixels{static_cast<float>(image.w), static_cast<float>(image.h)};
  const bool large = image.w * image.h >= kLargePixels || image.w + 2 > kPageWidth || image.h + 2 > kPageHeight;
  if (large) {
    const int texture = AddSheet(image.w, image.h, false);
    UploadOrKeep({texture, 0, 0, std::move(image)});
    return {texture, {0, 0}, {1, 1}, pixels};
  }
  Packer::Spot spot;
  const int texture = PageFor(image.w + 2, image.h + 2, spot);
  UploadOrKeep({texture, spot.x, spot.y, WithBorder(image)});
  const Vec2 from{static_cast<float>(spot.x + 1), static_cast<float>(spot.y + 1)};
  return {texture, InPage(from), InPage(from + pixels), pixels};
}

Patch Textures::Replace(const Patch& patch, const Bitmap& image) {
  if (!Lives(patch.texture)) return {};
  const bool shared = IsPage(patch.texture);
  if (patch.pixels != Vec2{static_cast<float>(image.w), static_cast<float>(image.h)}) {
    if (!shared) sheets_[static_cast<size_t>(patch.texture)].reset();
    return {};
  }
  if (shared) {
    const Vec2 corner = patch.from * Vec2{kPageWidth, kPageHeight};
    const auto x = static_cast<int>(std::lround(corner.x)), y = static_cast<int>(std::lround(corner.y));
    UploadOrKeep({patch.texture, x - 1, y - 1, WithBorder(image)});
  } else {
    UploadOrKeep({patch.texture, 0, 0, image});
  }
  return patch;
}

void Textures::SetUploader(Uploader uploader) {
  uploader_ = std::move(uploader);
  if (!uploader_) return;
  for (const Upload& upload : std::exchange(waiting_, {})) uploader_(upload);
}

void Textures::UploadOrKeep(Upload upload) {
  if (uploader_) return uploader_(upload);
  waiting_.push_back(std::move(upload));
}

bool Textures::Use(const Patch& patch) {
  if (!Lives(patch.texture)) return false;
  sheets_[static_cast<size_t>(patch.texture)]->lastUse = frame_;
  return true;
}

int Textures::AnyPage() {
  if (pages_.empty()) return AddSheet(kPageWidth, kPageHeight, true);
  sheets_[static_cast<size_t>(pages_.front())]->lastUse = frame_;
  return pages_.front();
}

Vec2 Textures::SizeOf(int texture) const {
  const Sheet& sheet = *sheets_[static_cast<size_t>(texture)];
  return {static_cast<float>(sheet.w), static_cast<float>(sheet.h)};
}

size_t Textures::BytesOf(bool shared) const {
  size_t bytes = 0;
  for (const auto& sheet : sheets_) {
    if (sheet && sheet->packer.has_value() == shared) bytes += sheet->Bytes();
  }
  return bytes;
}

bool Textures::DropOldest(bool shared, long since) {
  std::unique_ptr<Sheet>* oldest = nullptr;
  for (auto& sheet : sheets_) {
    const bool free = sheet && sheet->packer.has_value() == shared && sheet->lastUse < since;
    if (free && (!oldest || sheet->lastUse < (*oldest)->lastUse)) oldest = &sheet;
  }
  if (!oldest) return false;
  oldest->reset();
  std::erase_if(pages_, [this](int page) { return !Lives(page); });
  return true;
}

void Textures::EndPainting() {
  while (BytesOf(false) > kMaxSingles && DropOldest(false, frame_)) {
  }
}

void Textures::EndFrame() {
  PixelMemory::Tidy();
  ++frame_;
  if (maxPages_ == 0) maxPages_ = std::max(kMaxPages, pages_.size());
  if (pages_.size() <= maxPages_) return;
  // The images in use are scattered over pages that hold much else. The next frame packs them again, onto fewer pages.
  for (const int page : pages_) sheets_[static_cast<size_t>(page)].reset();
  pages_.clear();
  maxPages_ = 0;
}

void Textures::DropAll() {
  for (auto& sheet : sheets_) sheet.reset();
  pages_.clear();
  waiting_.clear();
}

int Textures::AddSheet(int w, int h, bool shared) {
  Sheet sheet{w, h, std::nullopt, frame_};
  const size_t limit = shared ? kMaxPages * sheet.Bytes() : kMaxInPainting;
  const long since = shared ? frame_ : frame_ - 1;  // this frame is about to show most of what the last one did
  while (BytesOf(shared) + sheet.Bytes() > limit && DropOldest(shared, since)) {
  }
  const int texture = static_cast<int>(sheets_.size());
  sheets_.push_back(std::make_unique<Sheet>(std::move(sheet)));
  if (shared) {
    constexpr int kWhiteSize = 3;
    Bitmap white(kWhiteSize, kWhiteSize);
    std::fill(white.pixels.begin(), white.pixels.end(), Pixel{255, 255, 255, 255});
    sheets_.back()->packer.emplace(w, h).Add(kWhiteSize, kWhiteSize);
    UploadOrKeep({texture, 0, 0, std::move(white)});
    pages_.push_back(texture);
  }
  return texture;
}

int Textures::PageFor(int w, int h, Packer::Spot& spot) {
  for (const int page : pages_) {
    if (const auto found = sheets_[static_cast<size_t>(page)]->packer->Add(w, h)) {
      spot = *found;
      sheets_[static_cast<size_t>(page)]->lastUse = frame_;
      return page;
    }
  }
  const int page = AddSheet(kPageWidth, kPageHeight, true);
  spot = *sheets_.back()->packer->Add(w, h);
  return page;
}

}  // namespace engine
