/*
 * Answers what the maker of persons asks about the rig: who wears a skin, in which colours, and
 * how a slot is turned at rest. The constructor reads rig.json and joins two tables into a map
 * from skins to the persons who own them; after that nothing changes, and the other methods only
 * look things up.
 */
#include "builder/persons/Rig.h"

#include <algorithm>
#include <cstdio>

#include "builder/tables/Tables.h"
#include "engine/base/values/Contains.h"
#include "game/data/rows/DressRows.h"
#include "game/data/rows/StoryRows.h"

namespace builder {

namespace {

constexpr auto kFaceSlots = {"eyes/", "lids/", "mouth/"};

// An owner without a list of skins counts as one that does not have the skin.
bool Lists(const Json& owner, const std::string& skin) {
  const auto skins = owner.find("skins");
  return skins != owner.end() && engine::Contains(*skins, skin);
}

bool AnyHasSkin(const Json& owners, const std::string& skin) {
  return std::any_of(owners.begin(), owners.end(), [&](const Json& owner) { return Lists(owner, skin); });
}

// Reads which persons have a skin in their wardrobe. Skins from tasks are not included, because their drawings name
// the person.
std::map<std::string, std::set<std::string>> ReadWardrobes(const Build& build) {
  // The wardrobe table knows persons by number, while the rig knows them by name, so this map has
  // to be filled first. The name is the last part of the prefab path.
  std::map<int, std::string> persons;
  for (const auto& row : ReadRows<game::DRCharacters>(build.Content("tables/Characters.csv"))) {
    persons[row.Id] = fs::path(row.PrefabPath).filename().string();
  }
  std::map<std::string, std::set<std::string>> wardrobes;
  for (const auto& row : ReadRows<game::DRWardrobe>(build.Content("tables/Wardrobe.csv"))) {
    wardrobes[row.SkinPathStory].insert(persons[row.CharacterID]);
  }
  return wardrobes;
}

}  // namespace

Rig::Rig(Build& build) : numbers_(ReadJson(build.Content("art/persons/rig.json"))), wardrobes_(ReadWardrobes(build)) {
  heroine_ = numbers_["persons"].items().front().first;
  for (Json& person : numbers_["persons"]) {
    // The default is filled in once here, so WearersOf can read "eyes" without a check, and
    // whoever copies the numbers gets it too.
    if (!person.contains("eyes")) person["eyes"] = "lash";
  }
}

Area Rig::View() const {
  const Json& view = numbers_.at("view");
  return {view[0], view[1], view[2], view[3]};
}

// Worn colours are joined in before the rules mix, so a shade derived from a colour follows the
// worn one.
Palette Rig::ColoursOf(const std::string& person, const Palette& worn) const {
  const Palette own = numbers_.at("persons")[person].at("colours").get<Palette>();
  return Mixed(Joined(own, worn), numbers_.at("mix"));
}

std::vector<std::string> Rig::WearersOf(const std::string& skin) const {
  // Poses, faces and animations at the top level of the rig are shared, so a skin that one of them
  // uses is needed for every person.
  const bool everybody = AnyHasSkin(numbers_.at("poses"), skin) || AnyHasSkin(numbers_.at("faces"), skin) ||
                         AnyHasSkin(numbers_.at("animations"), skin);
  const bool face =
      std::any_of(kFaceSlots.begin(), kFaceSlots.end(), [&](const char* s) { return skin.starts_with(s); });
  // A face skin with "/lash-" or "/plain-" in its name fits only persons with that kind of eyes:
  // "eyes/lash-open" is for those whose "eyes" is "lash". Other face skins fit everybody.
  const bool styled = face && (skin.find("/lash-") != std::string::npos || skin.find("/plain-") != std::string::npos);
  const auto wardrobes = wardrobes_.find(skin);
  std::vector<std::string> wearers;
  for (const auto& [name, person] : numbers_.at("persons").items()) {
    const bool own = Lists(person, skin) || (person.contains("poses") && AnyHasSkin(person.at("poses"), skin)) ||
                     (wardrobes != wardrobes_.end() && wardrobes->second.contains(name));
    const bool fits =
        face && (!styled || skin.find("/" + person.at("eyes").get<std::string>() + "-") != std::string::npos);
    if (everybody || own || fits) wearers.push_back(name);
  }
  // A skin that nobody claims goes to the heroine, so the result is never empty.
  if (wearers.empty()) wearers.push_back(heroine_);
  return wearers;
}

bool Rig::HasSlot(const std::string& slot) const {
  const Json& slots = numbers_.at("slots");
  return std::any_of(slots.begin(), slots.end(), [&](const Json& s) { return s.at("name") == slot; });
}

// The slot must exist in the rig, because the result of the search is used without a check.
std::string Rig::Resting(const std::string& slot) const {
  const Json& slots = numbers_.at("slots");
  const auto found = std::find_if(slots.begin(), slots.end(), [&](const Json& s) { return s.at("name") == slot; });
  const Json& turns = numbers_.at("poses").at("idle").at("bones");
  std::string transformation;
  // Climbs from the slot's bone to the root and puts each turn in front of the earlier ones. For a
  // hand on an arm the text is the arm's turn, then the hand's; SVG applies the rightmost first,
  // so the hand turns on its own joint and then moves with the arm.
  for (Json bone = found->at("bone"); !bone.is_null();) {
    const Json& joint = numbers_.at("bones").at(bone.get<std::string>());
    // A bone that the idle pose does not mention is not turned.
    const double turn = turns.value(bone.get<std::string>(), 0.0);
    char text[96];
    std::snprintf(text, sizeof text, "rotate(%g %g %g) ", turn, joint.at("at")[0].get<double>(),
                  joint.at("at")[1].get<double>());
    transformation.insert(0, text);
    bone = joint.value("parent", Json());
  }
  return transformation;
}

}  // namespace builder
