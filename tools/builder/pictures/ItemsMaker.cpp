#include <algorithm>
#include <cctype>
#include <map>
#include <numeric>
#include <set>

#include "builder/Makers.h"
#include "builder/pictures/Catalogue.h"
#include "builder/pictures/Drawing.h"
#include "builder/pictures/Edges.h"
#include "builder/pictures/Emoji.h"
#include "builder/tables/Item.h"
#include "builder/tables/Tables.h"
#include "engine/base/text/FromGlib.h"
#include "engine/draw/pixels/Png.h"

namespace builder {

namespace {

constexpr auto kItemsVersion = "4";
// Room around a picture for its edge, into which a drawing may extend.
constexpr double kMargin = 5;
constexpr Area kWhole{-kMargin, -kMargin, kEmojiSide + 2 * kMargin, kEmojiSide + 2 * kMargin};

// A picture as written in items.csv: the code of an emoji or, if it begins with a letter, the name of a drawing in
// art/items/. "~gold" or "~magic" after it names its edge.
struct Look {
  explicit Look(const std::string& text) : picture(text.substr(0, text.find('~'))) {
    const std::string word = text.substr(std::min(text.size(), picture.size() + 1));
    edge = word == "gold" ? Edge::Gold : word == "magic" ? Edge::Magic : Edge::Plain;
  }
  bool IsDrawing() const { return std::isalpha(static_cast<unsigned char>(picture[0])); }

  std::string picture;
  Edge edge;
};

struct EmbeddedEmoji {
  size_t at;
  std::string code;
};
// Returns the emoji that a drawing contains, written as <image href="CODE" .../>.
std::vector<EmbeddedEmoji> FindEmbeddedEmoji(const std::string& svg) {
  constexpr std::string_view kSign = "<image href=\"";
  std::vector<EmbeddedEmoji> embedded;
  for (size_t at = svg.find(kSign); at != std::string::npos; at = svg.find(kSign, at)) {
    at += kSign.size();
    embedded.push_back({at, svg.substr(at, svg.find('"', at) - at)});
  }
  return embedded;
}

// Embeds these emoji in the drawing. `files` are their pictures, in the same order.
std::string Filled(std::string svg, const fs::path* files) {
  const std::vector<EmbeddedEmoji> embedded = FindEmbeddedEmoji(svg);
  for (size_t i = embedded.size(); i-- > 0;) {
    const std::string png = engine::ToPng(engine::LoadForeignPicture(files[i]));
    const std::string text = engine::FromGlib(g_base64_encode(reinterpret_cast<const guchar*>(png.data()), png.size()));
    svg.replace(embedded[i].at, embedded[i].code.size(), "data:image/png;base64," + text);
  }
  return svg;
}

Image DrawItem(const fs::path& file, const std::string& svg, double scale) {
  try {
    return Draw(svg, kWhole, {scale, scale});
  } catch (const DrawingError& error) {
    throw ContentError(file, error.line, error.column, error.what());
  }
}

Image LayBalanced(Image& picture, double scale) {
  const int side = static_cast<int>(kWhole.w * scale);
  Image image(side, side);
  const auto [x, y, w, h] = Balanced(picture);
  const double unit = kEmojiSide * scale, margin = kMargin * scale;
  Lay(CanvasOf(image).get(), picture, {x * unit + margin, y * unit + margin, w * unit, h * unit});
  return image;
}

class ItemsMaker {
 public:
  explicit ItemsMaker(Build& build) : build_(build), file_(build.Content(kItemsFile)) {}

  void Make() {
    std::map<std::string, std::set<std::string>> names;
    std::map<std::string, int> rows;
    for (const Item& item : ReadRows<Item>(file_)) {
      if (item.Picture.empty()) throw MistakeInRow(file_, item.Id, "Picture", "every item needs one");
      names[item.Picture].insert("item/" + item.ConfigId);
      rows[item.Picture] = item.Id;
    }
    for (const auto& [picture, items] : names) {
      try {
        AddJob(picture, items, rows[picture]);
      } catch (const ContentError& error) {
        build_.Report(error);
      }
    }
  }

 private:
  // Returns the file of a picture and those of all emoji it contains.
  std::vector<fs::path> Inputs(const Look& look, int row) const {
    const fs::path file = look.IsDrawing() ? build_.Content("art/items/" + look.picture + ".svg")
                                           : build_.Package(EmojiFile(look.picture));
    if (!fs::exists(file)) throw MistakeInRow(file_, row, "Picture", Missing(look.picture));
    std::vector<fs::path> files{file};
    if (!look.IsDrawing()) return files;
    const std::string svg = ReadText(file);
    for (const auto& [at, code] : FindEmbeddedEmoji(svg)) {
      files.push_back(build_.Package(EmojiFile(code)));
      if (fs::exists(files.back())) continue;
      const Place place = PlaceOf(svg, at);
      throw ContentError(file, place.line, place.column, Missing(code));
    }
    return files;
  }

  static std::string Missing(const std::string& picture) { return "there is no picture \"" + picture + "\""; }

  void AddJob(const std::string& picture, const std::set<std::string>& items, int row) {
    const Look look(picture);
    const std::vector<fs::path> files = Inputs(look, row);
    build_.Add({.name = picture,
                .recipe = std::accumulate(items.begin(), items.end(), std::string(kItemsVersion)),
                .inputs = files,
                .run = [=](Output& out) { Write(out, picture, look, items, files); }});
  }

  static void Write(Output& out, const std::string& picture, const Look& look, const std::set<std::string>& items,
                    const std::vector<fs::path>& files) {
    Image whole = look.IsDrawing() ? Image() : ToImage(engine::LoadForeignPicture(files[0]));
    const std::string svg = look.IsDrawing() ? Filled(ReadText(files[0]), files.data() + 1) : "";
    std::vector<Resolution> resolutions;
    for (const double scale : kScales) {
      const Image item = look.IsDrawing() ? DrawItem(files[0], svg, scale) : LayBalanced(whole, scale);
      resolutions.push_back({scale, WithEdge(item, look.edge, scale)});
    }
    const Json entry{{"w", kEmojiSide},
                     {"h", kEmojiSide},
                     {"area", ToJson(kWhole)},
                     {"files", WriteFiles(out, "items/" + picture, resolutions)}};
    for (const std::string& item : items) out.Enter(kPictures, item, entry);
  }

  Build& build_;
  fs::path file_;
};

}  // namespace

void MakeItems(Build& build) {
  ItemsMaker(build).Make();
}

}  // namespace builder
