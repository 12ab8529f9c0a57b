#include "support/TestFilm.h"

#include <theora/theoraenc.h>

#include <fstream>
#include <numeric>
#include <sstream>
#include <utility>

namespace {

std::string Bytes(const ogg_page& page) {
  return std::string(reinterpret_cast<const char*>(page.header), static_cast<size_t>(page.header_len)) +
         std::string(reinterpret_cast<const char*>(page.body), static_cast<size_t>(page.body_len));
}

// Splits an OGG file into its first page and the rest.
std::pair<std::string, std::string> ReadPages(const std::filesystem::path& path) {
  std::ostringstream text;
  text << std::ifstream(path, std::ios::binary).rdbuf();
  const std::string file = text.str();
  const size_t second = file.find("OggS", 4);
  return {file.substr(0, second), file.substr(second)};
}

// Encodes pictures of a single colour.
class Encoder {
 public:
  explicit Encoder(const TestFilm& film) {
    const auto whole = [](int size) { return static_cast<uint32_t>((size + 15) / 16 * 16); };
    th_info info;
    th_info_init(&info);
    info.frame_width = whole(film.w), info.frame_height = whole(film.h);
    info.pic_width = static_cast<uint32_t>(film.w), info.pic_height = static_cast<uint32_t>(film.h);
    info.fps_numerator = static_cast<uint32_t>(film.perSecond), info.fps_denominator = 1;
    info.pixel_fmt = TH_PF_420;
    info.quality = 63;
    encoder_ = th_encode_alloc(&info);
    w_ = static_cast<int>(info.frame_width), h_ = static_cast<int>(info.frame_height);
    th_info_clear(&info);
    ogg_stream_init(&stream_, 7);
  }
  ~Encoder() {
    th_encode_free(encoder_);
    ogg_stream_clear(&stream_);
  }
  Encoder(const Encoder&) = delete;
  Encoder& operator=(const Encoder&) = delete;

  std::string Head() {
    th_comment comment;
    th_comment_init(&comment);
    ogg_packet packet;
    std::string pages;
    while (th_encode_flushheader(encoder_, &comment, &packet) > 0) {
      ogg_stream_packetin(&stream_, &packet);
      pages += Pages();
    }
    th_comment_clear(&comment);
    return pages;
  }

  std::string Add(const engine::Pixel& c, bool last) {
    const auto part = [&](double r, double g, double b, double from) {
      return static_cast<unsigned char>(from + (r * c.r + g * c.g + b * c.b) / 255);
    };
    std::vector<unsigned char> light(static_cast<size_t>(w_) * h_, part(65.5, 128.6, 25, 16.5));
    std::vector<unsigned char> blue(light.size() / 4, part(-37.8, -74.2, 112, 128.5));
    std::vector<unsigned char> red(light.size() / 4, part(112, -93.8, -18.2, 128.5));
    th_ycbcr_buffer planes = {
        {w_, h_, w_, light.data()}, {w_ / 2, h_ / 2, w_ / 2, blue.data()}, {w_ / 2, h_ / 2, w_ / 2, red.data()}};
    th_encode_ycbcr_in(encoder_, planes);
    ogg_packet packet;
    std::string pages;
    while (th_encode_packetout(encoder_, last, &packet) > 0) {
      ogg_stream_packetin(&stream_, &packet);
      pages += Pages();
    }
    return pages;
  }

 private:
  std::string Pages() {
    ogg_page page;
    std::string bytes;
    while (ogg_stream_flush(&stream_, &page)) bytes += Bytes(page);
    return bytes;
  }

  th_enc_ctx* encoder_;
  ogg_stream_state stream_{};
  int w_, h_;
};

}  // namespace

std::string TestFilm::Make() const {
  Encoder encoder(*this);
  std::string file = encoder.Head();
  if (!sound.empty()) {
    // All streams must begin before any of them continues
    const auto [first, others] = ReadPages(sound);
    file.insert(file.find("OggS", 4), first);
    file += others;
  }
  for (size_t i = 0; i < pictures.size(); ++i) file += encoder.Add(pictures[i], i + 1 == pictures.size());
  return file;
}

void TestFilm::Put(const std::filesystem::path& content, const std::string& name) const {
  std::filesystem::create_directories(content / "films");
  std::ofstream(content / "films" / (name + ".ogv"), std::ios::binary) << Make();
}

std::string WithTrueChecksums(std::string file) {
  constexpr size_t kHead = 27;
  auto* bytes = reinterpret_cast<unsigned char*>(file.data());
  for (size_t at = 0; at + kHead <= file.size();) {
    const size_t parts = bytes[at + kHead - 1], body = at + kHead + parts;
    if (body > file.size()) break;
    const size_t length = std::accumulate(bytes + at + kHead, bytes + body, size_t{0});
    if (body + length > file.size()) break;
    ogg_page page{bytes + at, static_cast<long>(kHead + parts), bytes + body, static_cast<long>(length)};
    ogg_page_checksum_set(&page);
    at = body + length;
  }
  return file;
}
