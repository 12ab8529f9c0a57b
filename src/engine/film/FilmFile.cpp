#include "engine/film/FilmFile.h"

#include <theora/theoradec.h>

#include <algorithm>
#include <fstream>
#include <stdexcept>
#include <string_view>

#include "engine/ui/Screen.h"

namespace engine {
namespace {

// The bytes with which a stream begins.
constexpr std::string_view kPictures = "\x80theora", kSound = "\x01vorbis";
constexpr int kHeadPackets = 3;
// Pictures are stored in whole blocks of this width and height.
constexpr uint32_t kBlock = 16;

struct Head {
  th_comment comment{};
  th_setup_info* setup = nullptr;

  Head() { th_comment_init(&comment); }
  Head(const Head&) = delete;
  Head& operator=(const Head&) = delete;
  ~Head() {
    th_comment_clear(&comment);
    th_setup_free(setup);
  }
};

uint8_t ToByte(int times256) {
  return static_cast<uint8_t>(std::clamp((times256 + 128) >> 8, 0, 255));
}

// Converts a colour as used in television: brightness from 16 to 235, and two colour values around 128.
Pixel ToPixel(int light, int blue, int red) {
  const int grey = 298 * (light - 16), b = blue - 128, r = red - 128;
  return {ToByte(grey + 409 * r), ToByte(grey - 100 * b - 208 * r), ToByte(grey + 516 * b), 255};
}

}  // namespace

// Finds the stream with the pictures among the pages of the file, and decodes its packets.
struct FilmFile::Reader {
  std::ifstream file;
  ogg_sync_state pages{};
  ogg_stream_state stream{};
  th_info info{};
  th_dec_ctx* decoder = nullptr;
  bool found = false, heard = false;

  Reader() {
    ogg_sync_init(&pages);
    ogg_stream_init(&stream, 0);
    th_info_init(&info);
  }
  Reader(const Reader&) = delete;
  Reader& operator=(const Reader&) = delete;
  ~Reader() {
    th_decode_free(decoder);
    th_info_clear(&info);
    ogg_stream_clear(&stream);
    ogg_sync_clear(&pages);
  }

  void Open(const std::filesystem::path& path) {
    file.open(path, std::ios::binary);
    if (!file) throw std::runtime_error("there is no such file");
    FindStreams();
    if (!found) throw std::runtime_error("it is not an OGG film");
    Head head;
    ogg_packet packet;
    for (int i = 0; i < kHeadPackets; ++i) {
      if (!ReadPacket(packet) || th_decode_headerin(&info, &head.comment, &head.setup, &packet) <= 0) {
        throw std::runtime_error("its header is damaged");
      }
    }
    if (info.pic_width == 0 || info.pic_height == 0) throw std::runtime_error("its pictures have no size");
    const Vec2 largest = screen::kPixels;
    if (info.frame_width >= largest.x + kBlock || info.frame_height >= largest.y + kBlock) {
      throw std::runtime_error("it is larger than the screen");
    }
    decoder = th_decode_alloc(&info, head.setup);
    if (!decoder) throw std::runtime_error("it can't be decoded");
  }

  // Reads the first pages of all streams, which come before anything else in the file.
  void FindStreams() {
    ogg_page page;
    for (bool begins = true; begins && ReadPage(page);) {
      begins = ogg_page_bos(&page) != 0;
      const std::string_view body(reinterpret_cast<const char*>(page.body), static_cast<size_t>(page.body_len));
      if (begins && body.starts_with(kSound)) heard = true;
      if (begins && !found && body.starts_with(kPictures)) {
        found = true;
        ogg_stream_reset_serialno(&stream, ogg_page_serialno(&page));
      }
      if (found) ogg_stream_pagein(&stream, &page);  // ignores pages of other streams
    }
  }

  // Returns false at the end of the file. Bytes that belong to no page are skipped; the packets' numbers will reveal
  // the gap.
  bool ReadPage(ogg_page& page) {
    constexpr long kChunkBytes = 1 << 16;
    for (int status = 0; (status = ogg_sync_pageout(&pages, &page)) <= 0;) {
      if (status < 0) continue;
      file.read(ogg_sync_buffer(&pages, kChunkBytes), kChunkBytes);
      if (file.gcount() == 0) return false;
      ogg_sync_wrote(&pages, static_cast<long>(file.gcount()));
    }
    return true;
  }

  // Returns false after the last packet.
  bool ReadPacket(ogg_packet& packet) {
    for (;;) {
      const int status = ogg_stream_packetout(&stream, &packet);
      if (status > 0) return true;
      if (status < 0) throw std::runtime_error("a part is missing");
      if (ogg_stream_eos(&stream)) return false;
      ogg_page page;
      if (!ReadPage(page)) throw std::runtime_error("the end is missing");
      ogg_stream_pagein(&stream, &page);
    }
  }

  Bitmap Picture() const {
    th_ycbcr_buffer planes;
    th_decode_ycbcr_out(decoder, planes);
    const int across = info.pixel_fmt == TH_PF_444 ? 0 : 1, down = info.pixel_fmt == TH_PF_420 ? 1 : 0;
    const auto row = [&](int plane, int y) { return planes[plane].data + ptrdiff_t{y} * planes[plane].stride; };
    const int left = static_cast<int>(info.pic_x), top = static_cast<int>(info.pic_y);
    Bitmap image(static_cast<int>(info.pic_width), static_cast<int>(info.pic_height));
    Pixel* pixel = image.pixels.data();
    for (int y = top; y < top + image.h; ++y) {
      const uint8_t *light = row(0, y), *blue = row(1, y >> down), *red = row(2, y >> down);
      for (int x = left; x < left + image.w; ++x) *pixel++ = ToPixel(light[x], blue[x >> across], red[x >> across]);
    }
    return image;
  }
};

FilmFile::FilmFile(const std::filesystem::path& file) : reader_(std::make_unique<Reader>()) {
  reader_->Open(file);
}

FilmFile::~FilmFile() = default;

bool FilmFile::HasSound() const {
  return reader_->heard;
}

double FilmFile::Until() const {
  return static_cast<double>(count_) * reader_->info.fps_denominator / reader_->info.fps_numerator;
}

std::optional<FilmFile::Picture> FilmFile::Next(double time) {
  std::optional<double> from;
  ogg_packet packet;
  while ((!from || Until() <= time) && reader_->ReadPacket(packet)) {
    if (th_decode_packetin(reader_->decoder, &packet, nullptr) < 0) throw std::runtime_error("a picture is damaged");
    from = Until();
    ++count_;
  }
  if (!from) return std::nullopt;
  return Picture{reader_->Picture(), *from};
}

}  // namespace engine
