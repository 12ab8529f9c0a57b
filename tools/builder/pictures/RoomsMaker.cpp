#include <sstream>

#include "builder/Makers.h"
#include "builder/pictures/Catalogue.h"
#include "builder/pictures/Downscaling.h"
#include "builder/pictures/Drawing.h"
#include "builder/pictures/Markup.h"
#include "engine/base/text/Numbers.h"

namespace builder {

namespace {

constexpr auto kRoomsVersion = "9";
constexpr double kRoomScale = 2;
constexpr double kTileScale = 1;           // rain, snow and clouds are always moving, so nobody sees them sharp
constexpr Area kCanvas{-40, 0, 455, 812};  // the area that is drawn; at rest, x from 0 to 375 is visible
constexpr double kVisibleWidth = 375;
constexpr uint32_t kWhite = 0xFFFFFFFF;
constexpr auto kFurnished = "shop";      // the player chooses its parts, so they are also shown one by one
constexpr auto kOverPersons = "-near/";  // rain and snow

std::vector<std::string> Words(std::string_view text) {
  std::istringstream stream{std::string(text)};
  std::vector<std::string> words;
  for (std::string word; stream >> word;) words.push_back(word);
  return words;
}

// The shapes of a layer: `shade` has those that multiply with the layers below, `rest` all others.
struct Parts {
  std::string shade, rest;
};

Parts PartsOf(const Element& layer) {
  Parts parts;
  for (const Element& child : layer.children) {
    (child["data-blend"] == "multiply" ? parts.shade : parts.rest) += child.text;
  }
  return parts;
}

class RoomMaker {
 public:
  RoomMaker(Build& build, const fs::path& file) : build_(build), room_(file.stem().string()), markup_(file) {}

  void Make() {
    definitions_ = DefinitionsOf(markup_);
    Json room{{"first", nullptr}, {"moods", Json::object()}, {"layers", Json::array()}};
    for (const auto& [name, value] : markup_.Root().attributes) {
      constexpr std::string_view kMood = "data-mood-";
      if (!name.starts_with(kMood)) continue;
      const std::string mood(name.substr(kMood.size()));
      if (room["first"].is_null()) room["first"] = mood;
      room["moods"][mood] = Mood(value);
    }
    for (const Element& layer : markup_.Root().children) {
      if (layer["id"].find('/') != std::string_view::npos) room["layers"].push_back(Layer(layer));
    }
    build_.Add({.name = room_, .recipe = kRoomsVersion + room.dump(), .run = [name = room_, room](Output& out) {
                  out.Enter("rooms.json", name, room);
                }});
  }

 private:
  static Json Mood(std::string_view words) {
    constexpr std::string_view kPerson = "person:";
    Json mood{{"show", Json::array()}};
    for (const std::string& word : Words(words)) {
      if (word.starts_with(kPerson)) {
        mood["person"] = word.substr(kPerson.size());
      } else {
        mood["show"].push_back(word);
      }
    }
    return mood;
  }

  Json Layer(const Element& element) {
    const std::string id(element["id"]);
    Json layer{{"id", id}};
    if (element["display"] != "none") layer["shown"] = true;
    if (id.find(kOverPersons) != id.npos) layer["over"] = true;
    if (!element["data-once"].empty()) layer["once"] = true;
    if (!element["data-move"].empty()) layer["move"] = Move(element);
    const bool tile = element["data-move"].starts_with("fall");

    const Parts parts = PartsOf(element);
    const std::string name = "room/" + room_ + "/" + id;
    if (!parts.shade.empty()) {
      AddPicture(name + ":shade", parts.shade, element, kWhite, tile);
      layer["pictures"].push_back({{"picture", name + ":shade"}, {"blend", "multiply"}});
    }
    if (!parts.rest.empty()) {
      AddPicture(name, parts.rest, element, 0, tile);
      if (room_ == kFurnished) AddPart(id, parts.rest, element);
      layer["pictures"].push_back({{"picture", name}});
    }
    return layer;
  }

  // Parses "swing 190 44 0.5 7" into a word and its numbers.
  Json Move(const Element& layer) const {
    Json move = Json::array();
    for (const std::string& word : Words(layer["data-move"])) {
      const auto number = engine::TryParse<double>(word);
      if (!number && !move.empty()) throw markup_.Mistake(layer.text, "\"" + word + "\" is not a number");
      move.push_back(number ? Json(*number) : Json(word));
    }
    return move;
  }

  void AddPicture(const std::string& name, const std::string& shapes, const Element& layer, uint32_t ground,
                  bool tile) {
    AddDrawing(name, shapes, layer, [=](Output& out, const std::string& drawing) {
      const double scale = tile ? kTileScale : kRoomScale;
      Trimmed picture = tile ? Trimmed{Draw(Compose(kCanvas, drawing), kCanvas, {scale, scale}, ground), kCanvas}
                             : DrawTrimmed(drawing, kCanvas, scale, ground);
      WritePicture(out, name, {{"w", kVisibleWidth}, {"h", kCanvas.h}, {"area", ToJson(picture.area)}},
                   {Thinned(Resolution{scale, std::move(picture.image)})});
    });
  }

  // Adds the picture of a single part. An object is shown whole even if the page's edge cuts it; of a wall or a floor,
  // only the visible part is shown.
  void AddPart(const std::string& id, const std::string& shapes, const Element& layer) {
    const std::string name = "part/" + id;
    AddDrawing(name, shapes, layer, [=](Output& out, const std::string& drawing) {
      const bool goesOn = DrawTrimmed(drawing, kCanvas, 1).area.w >= kCanvas.w;
      const Area most = goesOn ? Area{0, 0, kVisibleWidth, kCanvas.h} : kCanvas;
      WriteObjectPicture(out, name, Together(drawing, most), most);
    });
  }

  void AddDrawing(const std::string& name, const std::string& shapes, const Element& layer,
                  const std::function<void(Output&, const std::string&)>& draw) {
    const std::string drawing = "<defs>" + Needed(shapes, definitions_) + "</defs>" + shapes;
    builder::AddDrawing(
        build_, {.name = name, .recipe = kRoomsVersion + drawing, .run = [=](Output& out) { draw(out, drawing); }},
        markup_.Mistake(layer.text, "cannot be drawn"));
  }

  Build& build_;
  std::string room_;
  Markup markup_;
  Definitions definitions_;
};

}  // namespace

void MakeRooms(Build& build) {
  for (const fs::path& file : build.Files("art/rooms", ".svg")) {
    try {
      RoomMaker(build, file).Make();
    } catch (const ContentError& error) {
      build.Report(error);
    }
  }
}

}  // namespace builder
