#include "engine/draw/pixels/Textures.h"

#include <algorithm>

namespace engine {
namespace {

/// Bytes of single images that are kept, though not shown.
constexpr size_t kMostSingles = 32u << 20;
constexpr size_t kMostPages = 4;
/// From here on an image is large enough to pay for its own draw call.
constexpr int kLargePixels = 1 << 20;

/// Repeats the edge once all around, so that no neighbour shines in when the image is stretched.
Bitmap WithBorder(const Bitmap& image) {
  Bitmap bordered;
  bordered.w = image.w + 2, bordered.h = image.h + 2;
  std::vector<Pixel>& pixels = bordered.pixels;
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

Patch Textures::Add(Bitmap image) {
  const Vec2 pixels{static_cast<float>(image.w), static_cast<float>(image.h)};
  const bool large = image.w * image.h >= kLargePixels || std::max(image.w, image.h) > kPageSize / 2;
  if (large) {
    const int texture = AddSheet(image.w, image.h, false);
    Hand({texture, 0, 0, std::move(image)});
    return {texture, {0, 0}, {1, 1}, pixels};
  }
  Packer::Spot spot;
  const int texture = PageFor(image.w + 2, image.h + 2, spot);
  Hand({texture, spot.x, spot.y, WithBorder(image)});
  const Vec2 from{static_cast<float>(spot.x + 1), static_cast<float>(spot.y + 1)};
  return {texture, from / kPageSize, (from + pixels) / kPageSize, pixels};
}

void Textures::HandTo(Taker taker) {
  taker_ = std::move(taker);
  if (!taker_) return;
  for (const Upload& upload : std::exchange(waiting_, {})) taker_(upload);
}

void Textures::Hand(Upload upload) {
  if (taker_) return taker_(upload);
  waiting_.push_back(std::move(upload));
}

bool Textures::Use(const Patch& patch) {
  if (!Lives(patch.texture)) return false;
  sheets_[static_cast<size_t>(patch.texture)]->lastUse = frame_;
  return true;
}

int Textures::AnyPage() {
  return pages_.empty() ? AddSheet(kPageSize, kPageSize, true) : pages_.front();
}

Vec2 Textures::SizeOf(int texture) const {
  const Sheet& sheet = *sheets_[static_cast<size_t>(texture)];
  return {static_cast<float>(sheet.w), static_cast<float>(sheet.h)};
}

void Textures::EndFrame() {
  GiveUpPages();
  GiveUpSingles();
  ++frame_;
}

/// What is shown now lies scattered over pages that hold much else: the next frame packs it anew, onto few.
void Textures::GiveUpPages() {
  if (enoughPages_ == 0) enoughPages_ = std::max(kMostPages, pages_.size() + 1);
  if (pages_.size() <= enoughPages_) return;
  for (const int page : pages_) sheets_[static_cast<size_t>(page)].reset();
  pages_.clear();
  enoughPages_ = 0;
}

void Textures::GiveUpSingles() {
  const auto bytes = [](const Sheet& sheet) { return static_cast<size_t>(sheet.w) * sheet.h * sizeof(Pixel); };
  const auto single = [](const auto& sheet) { return sheet && !sheet->packer; };
  size_t held = 0;
  for (const auto& sheet : sheets_) held += single(sheet) ? bytes(*sheet) : 0;
  while (held > kMostSingles) {
    std::unique_ptr<Sheet>* oldest = nullptr;
    for (auto& sheet : sheets_) {
      if (single(sheet) && (!oldest || sheet->lastUse < (*oldest)->lastUse)) oldest = &sheet;
    }
    if ((*oldest)->lastUse == frame_) break;
    held -= bytes(**oldest);
    oldest->reset();
  }
}

void Textures::Forget() {
  for (auto& sheet : sheets_) sheet.reset();
  pages_.clear();
  waiting_.clear();
}

int Textures::AddSheet(int w, int h, bool shared) {
  const int texture = static_cast<int>(sheets_.size());
  sheets_.push_back(std::make_unique<Sheet>(Sheet{w, h, std::nullopt, frame_}));
  if (shared) {
    constexpr int kWhiteSize = 3;
    Bitmap white(kWhiteSize, kWhiteSize);
    std::fill(white.pixels.begin(), white.pixels.end(), Pixel{255, 255, 255, 255});
    sheets_.back()->packer.emplace(w, h).Add(kWhiteSize, kWhiteSize);
    Hand({texture, 0, 0, std::move(white)});
    pages_.push_back(texture);
  }
  return texture;
}

int Textures::PageFor(int w, int h, Packer::Spot& spot) {
  for (const int page : pages_) {
    if (const auto found = sheets_[static_cast<size_t>(page)]->packer->Add(w, h)) {
      spot = *found;
      return page;
    }
  }
  const int page = AddSheet(kPageSize, kPageSize, true);
  spot = *sheets_.back()->packer->Add(w, h);
  return page;
}

}  // namespace engine
