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
    if (!fs::exists(file)) {
      throw MistakeInRow(file_, row, "Picture", "there is no picture \"" + look.picture + "\"");
    }
    return look.IsDrawing() ? FilesOfDrawing(build_, file) : std::vector{file};
  }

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
    const std::string svg = look.IsDrawing() ? ReadDrawing(files) : "";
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
