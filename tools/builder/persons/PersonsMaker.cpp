/*
 * Turns skins and the rig into jobs for the pictures of persons, the pictures in the wardrobe and
 * the entries of persons.json. Make first collects the skins that only colour, because the
 * pictures of the heroine's other skins depend on them. It then goes through all skins, checks the
 * skin names that persons list, and adds the index last, when the entries are complete. Drawings
 * are finished as text here, and the jobs only render and write them.
 */
#include <algorithm>

#include "builder/Makers.h"
#include "builder/persons/Rig.h"
#include "builder/pictures/Catalogue.h"

namespace builder {

namespace {

// Part of every recipe in this file, so a new value changes them all even where the drawings stay
// the same.
constexpr auto kVersion = "4";
constexpr auto kIndex = "persons.json";
constexpr double kScale = 1.3;
constexpr double kSpare = 800;  // a long thing in a raised hand is drawn far outside the view and turned into it

/// One way in which a skin's picture can be coloured: a person, perhaps with a skin that only colours.
struct Look {
  std::string who;  ///< "mila" or "mila lips/lips1-01"
  Palette colours;  ///< of the colouring skin
  std::string person;
};

// Lives only while the jobs are being added. They capture copies of what they need and must not
// refer to members.
class PersonsMaker {
 public:
  explicit PersonsMaker(Build& build) : build_(build), rig_(build), skins_(build) {
    const Area view = rig_.View();
    // The spare goes on both sides, so width and height grow by twice as much as the corner moves.
    most_ = {view.x - kSpare, view.y - kSpare, view.w + 2 * kSpare, view.h + 2 * kSpare};
  }

  void Make() {
    // This has to be complete before the first call of Entry, since LooksOf adds these looks to
    // the heroine's.
    for (const auto& [id, skin] : skins_.All()) {
      if (skin.drawings.empty()) colouring_.push_back({rig_.Heroine() + " " + id, skin.colours, rig_.Heroine()});
    }
    Json skins = Json::object();
    for (const auto& [id, skin] : skins_.All()) {
      // Caught for each skin, so one with a mistake is reported and the others are still made.
      try {
        skins[id] = Entry(id, skin);
        if (!skin.name.empty()) AddAlone(id, skin);
      } catch (const ContentError& error) {
        build_.Report(error);
      }
    }
    CheckPersons();
    AddIndex(std::move(skins));
  }

 private:
  void CheckPersons() const {
    const fs::path file = build_.Content("art/persons/rig.json");
    const std::string text = ReadText(file);
    for (const Json& person : rig_.Numbers().at("persons")) {
      for (const std::string skin : person.at("skins")) {
        if (skins_.Find(skin)) continue;
        // Parsed JSON has no positions, so the place is looked up in the text. It is the first one
        // where the quoted name occurs.
        const Place place = PlaceOf(text, text.find('"' + skin + '"'));
        build_.Report({file, place.line, place.column, "there is no " + skin});
      }
    }
  }

  Json Entry(const std::string& id, const Skin& skin) {
    Json entry = Json::object();
    if (!skin.name.empty()) entry["name"] = skin.name;
    if (!skin.hides.empty()) entry["hides"] = skin.hides;
    entry["pictures"] = Json::object();
    for (const auto& [slot, shapes] : skin.drawings) {
      if (!rig_.HasSlot(slot)) throw skin.file->Mistake(skin.place, "there is no slot \"" + slot + "\"");
      entry["pictures"][slot] = Pictures(id, skin, slot, shapes);
    }
    return entry;
  }

  // WearersOf returns at least one person, so looks[0] exists. The heroine is the first person in
  // the rig, so if she wears the skin at all, she is at the front. Plain looks come before the
  // colouring ones, which Pictures relies on.
  std::vector<Look> LooksOf(const std::string& id) const {
    std::vector<Look> looks;
    for (const std::string& person : rig_.WearersOf(id)) looks.push_back({person, {}, person});
    if (looks[0].person == rig_.Heroine()) looks.insert(looks.end(), colouring_.begin(), colouring_.end());
    return looks;
  }

  /// The name of the picture, or of one for each look that differs from the plain one of its person.
  Json Pictures(const std::string& id, const Skin& skin, const std::string& slot, const std::string& shapes) {
    std::map<std::string, std::string> drawn;  // who -> finished drawing
    for (const auto& [who, colours, person] : LooksOf(id)) {
      // The skin's own colours win over those of a colouring skin, and both win over the person's.
      std::string drawing = Finished(skin, shapes, rig_.ColoursOf(person, Joined(colours, skin.colours)));
      // A plain look is kept in any case. A colouring one is kept only if it changes the drawing,
      // for which the plain drawing of its person must already be there.
      if (who == person || drawn[person] != drawing) drawn[who] = std::move(drawing);
    }
    const std::string name = "person/" + id + "/" + slot;
    // If all drawings are equal, one picture serves everybody and the entry is a plain name.
    // Otherwise it is an object with a picture for each look.
    const bool shared =
        std::all_of(drawn.begin(), drawn.end(), [&](const auto& d) { return d.second == drawn.begin()->second; });
    if (shared) return AddPicture(name, drawn.begin()->second, skin);
    Json pictures = Json::object();
    for (const auto& [who, drawing] : drawn) pictures[who] = AddPicture(name + "@" + who, drawing, skin);
    return pictures;
  }

  std::string AddPicture(std::string name, const std::string& drawing, const Skin& skin) {
    // Looks with a colouring skin have a space in their name: "mila lips/lips1-01" ends up as
    // "mila+lips/lips1-01".
    std::replace(name.begin(), name.end(), ' ', '+');
    // Local copies keep the job from capturing `this`, as the maker is a temporary that is gone
    // once MakePersons returns.
    const Area view = rig_.View(), most = most_;
    auto draw = [=](Output& out) {
      Trimmed picture = DrawTrimmed(drawing, most, kScale);
      WritePicture(out, name, {{"w", view.w}, {"h", view.h}, {"area", ToJson(picture.area)}},
                   {{kScale, std::move(picture.image)}});
    };
    AddDrawing(build_, {.name = name, .recipe = kVersion + drawing, .run = std::move(draw)}, OriginOf(skin));
    return name;
  }

  /// The thing as it hangs in the wardrobe. What only colours the lips shows itself on a smile.
  void AddAlone(const std::string& id, const Skin& skin) {
    const Skin* shown = skin.drawings.empty() ? skins_.Find("mouth/smile") : &skin;
    if (!shown) return;
    const Palette palette = rig_.ColoursOf(rig_.Heroine(), skin.colours);
    std::string drawing;
    // Goes by the slots of the rig and not by the skin's own order, because SVG paints later
    // shapes over earlier ones.
    for (const Json& slot : rig_.Numbers()["slots"]) {
      const auto shapes = shown->drawings.find(slot["name"]);
      if (shapes == shown->drawings.end()) continue;
      drawing +=
          "<g transform=\"" + rig_.Resting(shapes->first) + "\">" + Finished(*shown, shapes->second, palette) + "</g>";
    }
    const std::string name = "wear/" + id;
    auto draw = [=, most = most_](Output& out) { WriteAlone(out, name, drawing, most); };
    AddDrawing(build_, {.name = name, .recipe = kVersion + drawing, .run = std::move(draw)}, OriginOf(skin));
  }

  static ContentError OriginOf(const Skin& skin) { return skin.file->Mistake(skin.place, "cannot be drawn"); }

  /// Everything that the game's skeleton needs to know; colours are in the pictures already.
  void AddIndex(Json skins) {
    Json index = rig_.Numbers();
    index.erase("mix");
    for (Json& person : index["persons"]) person.erase("colours");
    Json bones = Json::array();  // a list keeps its order: parents first
    for (const auto& [name, bone] : index["bones"].items()) {
      bones.push_back({{"name", name}});
      bones.back().update(bone);
    }
    index["bones"] = std::move(bones);
    index["skins"] = std::move(skins);
    // The recipe contains the whole index, so a change to the rig's numbers or to any skin's entry
    // changes it. Each top-level part becomes an entry of its own.
    build_.Add({.name = "rig", .recipe = kVersion + index.dump(), .run = [index](Output& out) {
                  for (const auto& [name, part] : index.items()) out.Enter(kIndex, name, part);
                }});
  }

  Build& build_;
  Rig rig_;
  Skins skins_;
  // Filled at the start of Make and only read after that.
  std::vector<Look> colouring_;
  Area most_;
};

}  // namespace

void MakePersons(Build& build) {
  PersonsMaker(build).Make();
}

}  // namespace builder
