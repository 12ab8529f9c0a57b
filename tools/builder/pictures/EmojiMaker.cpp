#include <algorithm>
#include <cmath>
#include <numeric>
#include <set>

#include "builder/Makers.h"
#include "builder/pictures/Catalogue.h"
#include "builder/pictures/Drawing.h"
#include "builder/pictures/Emoji.h"
#include "engine/base/text/Text.h"
#include "engine/draw/text/Emoji.h"

namespace builder {

namespace {

constexpr auto kVersion = "1";
constexpr double kScales[] = {1, 2, 4};

/// Picture (in the language of items.csv) -> all names by which screens ask for it.
using Wishes = std::map<std::string, std::set<std::string>>;

class EmojiMaker {
 public:
  explicit EmojiMaker(Build& build) : build_(build) {}

  void Make() {
    ReadItems();
    ReadList();
    for (const char* extension : {".csv", ".json", ".txt"}) {
      for (const fs::path& file : build_.Files("", extension)) ReadMentions(file);
    }
    for (const auto& [picture, names] : wishes_) AddJob(picture, names);
  }

 private:
  fs::path FileOf(const EmojiLayer& layer) const {
    if (layer.kind == EmojiLayer::Kind::Glow) return build_.Content("art/ui/kit/" + layer.code + ".svg");
    return build_.Package("@lobehub/fluent-emoji-3d/assets/" + EmojiFile(layer.code));
  }

  void Wish(const std::string& picture, const std::string& name, const fs::path& file, Place place) {
    const std::vector<EmojiLayer> layers = EmojiLayers(picture);
    const auto missing =
        std::find_if(layers.begin(), layers.end(), [&](const auto& l) { return !fs::exists(FileOf(l)); });
    if (missing != layers.end()) {
      build_.Report({file, place.line, place.column, "there is no picture \"" + missing->code + "\""});
    } else {
      wishes_[picture].insert(name);
    }
  }

  void ReadItems() {
    const fs::path file = build_.Content("art/items.csv");
    const std::vector<Row> rows = ReadCsv(file);
    for (size_t i = 1; i < rows.size(); ++i) {
      const std::vector<std::string>& cells = rows[i].cells;
      if (cells.size() < 2) throw ContentError(file, rows[i].line, 1, "an item has an id and a picture");
      Wish(cells[1], "item/" + cells[0], file, {rows[i].line, static_cast<int>(cells[0].size()) + 2});
    }
  }

  void ReadList() {
    const fs::path file = build_.Content("art/emoji.txt");
    const std::string text = ReadText(file);
    for (size_t start = 0; start < text.size(); start = text.find('\n', start) + 1) {
      const std::string code = text.substr(start, text.find_first_of(" \n", start) - start);
      if (!code.empty() && code[0] != '#') Wish(code, "emoji/" + code, file, PlaceOf(text, start));
      if (text.find('\n', start) == std::string::npos) break;
    }
  }

  void ReadMentions(const fs::path& file) {
    constexpr std::string_view kSign = "emoji/";
    const std::string text = ReadText(file);
    for (size_t at = text.find(kSign); at != std::string::npos; at = text.find(kSign, at + 1)) {
      const size_t start = at + kSign.size();
      const size_t end = std::min(text.find_first_not_of("0123456789abcdef-", start), text.size());
      const std::string code = text.substr(start, end - start);
      if (!code.empty()) Wish(code, "emoji/" + code, file, PlaceOf(text, at));
    }
    ReadTyped(text);
  }

  /// Emoji that stand in a text as themselves.
  void ReadTyped(const std::string& text) {
    const auto exists = [this](const std::string& code) { return fs::exists(FileOf({code})); };
    const std::u32string letters = engine::CodePoints(text);
    for (size_t i = 0, length = 1; i < letters.size(); i += std::exchange(length, 1)) {
      const std::string code = engine::FindEmojiCode(letters, i, length, exists);
      if (!code.empty()) wishes_[code].insert("emoji/" + code);
    }
  }

  void AddJob(const std::string& picture, const std::set<std::string>& names) {
    std::vector<fs::path> files;
    const std::vector<EmojiLayer> layers = EmojiLayers(picture);
    for (const EmojiLayer& layer : layers) files.push_back(FileOf(layer));
    const std::string allNames = std::accumulate(names.begin(), names.end(), std::string(" "));
    build_.Add({.name = picture, .recipe = kVersion + allNames, .inputs = files, .run = [=](Output& out) {
                  Write(out, picture, names, layers, files);
                }});
  }

  static void Write(Output& out, const std::string& picture, const std::set<std::string>& names,
                    const std::vector<EmojiLayer>& layers, const std::vector<fs::path>& files);

  Build& build_;
  Wishes wishes_;
};

std::vector<float> Bell(double sigma) {
  const int reach = static_cast<int>(std::ceil(sigma * 3));
  std::vector<float> bell;
  for (int i = -reach; i <= reach; ++i) bell.push_back(static_cast<float>(std::exp(-i * i / (2 * sigma * sigma))));
  const float sum = std::accumulate(bell.begin(), bell.end(), 0.0f);
  for (float& part : bell) part /= sum;
  return bell;
}

/// Blurs along rows and turns the picture over its diagonal, so that a second call blurs columns and turns it back.
std::vector<float> BlurRowsAndTurn(const std::vector<float>& values, int width, int height,
                                   const std::vector<float>& bell) {
  std::vector<float> turned(values.size());
  const int reach = static_cast<int>(bell.size() / 2);
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      float sum = 0;
      for (int k = std::max(-reach, -x); k <= std::min(reach, width - 1 - x); ++k) {
        sum += values[static_cast<size_t>(y * width + x + k)] * bell[static_cast<size_t>(k + reach)];
      }
      turned[static_cast<size_t>(x * height + y)] = sum;
    }
  }
  return turned;
}

/// A white glow in the shape of the picture.
Image Halo(const Image& picture, double sigma) {
  std::vector<float> alpha;
  for (const uint32_t pixel : picture.pixels) alpha.push_back(static_cast<float>(pixel >> 24));
  const std::vector<float> bell = Bell(sigma);
  alpha =
      BlurRowsAndTurn(BlurRowsAndTurn(alpha, picture.width, picture.height, bell), picture.height, picture.width, bell);
  Image halo(picture.width, picture.height);
  for (size_t i = 0; i < alpha.size(); ++i) halo.pixels[i] = 0x01010101u * static_cast<uint32_t>(std::lround(alpha[i]));
  return halo;
}

Image WithHalo(Image picture, double sigma) {
  Image halo = Halo(picture, sigma);
  Lay(CanvasOf(halo).get(), picture, {0, 0, 1.0 * halo.width, 1.0 * halo.height});
  return halo;
}

Image ReadLayer(const EmojiLayer& layer, const fs::path& file, double pixels) {
  if (layer.kind != EmojiLayer::Kind::Glow) return ReadWebp(file);
  constexpr Area kGlow{0, 0, 120, 120};
  return Draw(ReadText(file), kGlow, {pixels / kGlow.w, pixels / kGlow.h});
}

Image Composed(const std::vector<EmojiLayer>& layers, const std::vector<fs::path>& files, double margin, double scale) {
  const int side = static_cast<int>(std::lround((kEmojiSide + 2 * margin) * scale));
  Image image(side, side);
  const Canvas canvas = CanvasOf(image);
  for (size_t i = 0; i < layers.size(); ++i) {
    const auto& [code, where, kind] = layers[i];
    const double unit = kEmojiSide * scale;
    const Area place{where.x * unit + margin * scale, where.y * unit + margin * scale, where.w * unit, where.h * unit};
    Image layer = ReadLayer(layers[i], files[i], place.w);
    if (kind != EmojiLayer::Kind::Badge) {
      Lay(canvas.get(), layer, place);
      continue;
    }
    constexpr double kSoftness = 1.5;
    Image badge(side, side);
    Lay(CanvasOf(badge).get(), layer, place);
    for (int twice = 0; twice < 2; ++twice) badge = WithHalo(std::move(badge), kSoftness * scale);
    Lay(canvas.get(), badge, {0, 0, 1.0 * side, 1.0 * side});
  }
  return image;
}

void EmojiMaker::Write(Output& out, const std::string& picture, const std::set<std::string>& names,
                       const std::vector<EmojiLayer>& layers, const std::vector<fs::path>& files) {
  const double margin = Overhang(layers);
  std::vector<Resolution> resolutions;
  for (const double scale : kScales) resolutions.push_back({scale, Composed(layers, files, margin, scale)});
  Json entry{{"w", kEmojiSide}, {"h", kEmojiSide}};
  if (margin > 0) entry["area"] = ToJson(Area{-margin, -margin, kEmojiSide + 2 * margin, kEmojiSide + 2 * margin});
  entry["files"] = WriteFiles(out, "emoji/" + picture, resolutions);
  for (const std::string& name : names) out.Enter(kPictures, name, entry);
}

}  // namespace

void MakeEmoji(Build& build) {
  EmojiMaker(build).Make();
}

}  // namespace builder
