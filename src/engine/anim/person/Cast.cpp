/*
 * Loads persons.json into one shared rig and tables of persons, faces, poses and crops, then
 * answers what somebody with a given Appearance wears and how they stand. Names are checked with
 * FindMember, FindFace and HasCrop first, because FaceOf, PoseOf, SkinsOf and CropBox dereference
 * what they look up. SkinsOf builds its list from the inside outwards, so the order of its steps
 * decides what covers what.
 */
#include "engine/anim/person/Cast.h"

#include <algorithm>
#include <stdexcept>

#include "engine/anim/ContentFile.h"

namespace engine {
namespace {

constexpr const char* kUsualFace = "calm";
constexpr const char* kUsualPose = "idle";

std::string SlotOf(const std::string& skin) {
  // "lids/half" gives "lids"; a name without a slash is returned whole.
  return skin.substr(0, skin.find('/'));
}

template <class Map>
const typename Map::mapped_type* Find(const Map& map, std::string_view name) {
  const auto found = map.find(name);
  return found == map.end() ? nullptr : &found->second;
}

Vec2 ReadRange(const Json& json) {
  return {json.at(0), json.at(1)};
}

}  // namespace

// ---- the file

Cast::Cast() {
  ReadContent("persons.json", [this](const Json& json) { Read(json); });
}

Cast::Pose Cast::ReadPose(const Json& json) const {
  return {rig_->ReadStance(json.value("bones", Json::object())), json.value("skins", std::vector<std::string>())};
}

void Cast::Read(const Json& json) {
  // The rig comes first, since ReadPose and the bones of the persons are read through it.
  rig_ = std::make_shared<const engine::Rig>(json);
  replaces_ = json.at("replaces").get<decltype(replaces_)>();
  for (const auto& [name, crop] : json.at("crops").items()) {
    const Json& box = crop.at("box");
    crops_[name] = {{box.at(0), box.at(1), box.at(2), box.at(3)}, crop.value("from", "") == "neck"};
  }
  for (const auto& [name, face] : json.at("faces").items()) {
    Face& added = faces_[name];
    static_cast<Pose&>(added) = ReadPose(face);
    for (const auto& [slot, part] : face.items()) {
      // In a face, each member that is a string names the part for a slot, such as "lids": "half".
      // The bones and skins aren't strings and were read above.
      if (part.is_string()) added.parts[slot] = part;
    }
  }
  for (const auto& [who, person] : json.at("persons").items()) {
    Member& added = members_[who];
    added.skins = person.at("skins").get<std::vector<std::string>>();
    added.bones = rig_->ReadStance(person.value("bones", Json::object()));
    added.face = person.value("face", kUsualFace);
    added.pose = person.value("pose", kUsualPose);
    added.style = person.at("eyes");
    added.headroom = person.value("headroom", 0.0f);
    const Json own = person.value("poses", Json::object());
    for (const auto& [name, pose] : json.at("poses").items()) {
      Json whole = pose;
      // The person's version replaces whole members of the common pose: own bones take the place
      // of all its bones, while its skins stay if the person gives none. A pose that is missing
      // from the common list isn't picked up here.
      whole.update(own.value(name, Json::object()));
      added.poses[name] = ReadPose(whole);
    }
    // This check lets FaceOf and PoseOf fall back on the usual names without testing the result.
    if (!FindFace(added.face) || added.poses.count(added.pose) == 0) {
      throw std::runtime_error(who + " has a usual face or pose that does not exist");
    }
  }
  const Json& stars = json.at("animations").at("change").at("stars");
  sparkles_ = {stars.at("skin"),
               stars.at("count"),
               stars.at("seconds"),
               ReadRange(stars.at("reach")),
               ReadRange(stars.at("size")),
               stars.at("turn")};
}

// ---- looks

const Cast::Member* Cast::FindMember(std::string_view who) const {
  return Find(members_, who);
}

const Cast::Face* Cast::FindFace(std::string_view name) const {
  return Find(faces_, name);
}

const Cast::Face& Cast::FaceOf(const Appearance& look) const {
  return *FindFace(look.face.empty() ? FindMember(look.who)->face : look.face);
}

const Cast::Pose& Cast::PoseOf(const Appearance& look) const {
  const Member& member = *FindMember(look.who);
  return *Find(member.poses, look.pose.empty() ? member.pose : look.pose);
}

std::string Cast::Styled(const std::string& style, const std::string& slot, const std::string& name) const {
  // Style "lash" with "lids" and "half" tries "lids/lash-half" and falls back to "lids/half".
  const std::string own = slot + "/" + style + "-" + name;
  return rig_->FindSkin(own) ? own : slot + "/" + name;
}

std::vector<std::string> Cast::SkinsOf(const Appearance& look, const SkinList& moving) const {
  const Member& member = *FindMember(look.who);
  const Face& face = FaceOf(look);
  const Pose& pose = PoseOf(look);
  std::vector<std::string> worn = member.skins;
  const auto add = [&worn](const std::vector<std::string>& skins) {
    worn.insert(worn.end(), skins.begin(), skins.end());
  };

  // A copy, because animations may exchange parts of the face for the moment.
  std::map<std::string, std::string> parts = face.parts;
  std::vector<std::string> gesture;
  for (const std::string* skin : moving) {
    const auto part = parts.find(SlotOf(*skin));
    if (part == parts.end()) {
      gesture.push_back(*skin);
    } else {
      // The part of the face is replaced instead of covered, so it still gets the person's style
      // below. If two moving skins share such a slot, the later one wins. Skins for other slots
      // are worn over the pose.
      part->second = skin->substr(skin->find('/') + 1);
    }
  }
  for (const auto& [slot, name] : parts) worn.push_back(Styled(member.style, slot, name));
  add(face.skins);
  add(pose.skins);
  add(gesture);

  for (const std::string& skin : look.chosen) {
    std::erase_if(worn, [&](const std::string& one) {
      // Chosen clothes take off what they replace, but not each other, so callers decide which
      // chosen pieces go together.
      return Replaces(skin, one) && std::find(look.chosen.begin(), look.chosen.end(), one) == look.chosen.end();
    });
    worn.push_back(skin);
  }
  return worn;
}

bool Cast::Replaces(const std::string& skin, const std::string& other) const {
  const std::string slot = SlotOf(skin), otherSlot = SlotOf(other);
  const std::vector<std::string>* also = Find(replaces_, slot);
  // Only the list of the first skin's slot is consulted, so swapping the arguments can change the
  // answer.
  return otherSlot == slot || (also && std::find(also->begin(), also->end(), otherSlot) != also->end());
}

Rect Cast::CropBox(std::string_view who, std::string_view crop) const {
  const Crop& given = *Find(crops_, crop);
  if (!given.atNeck) return given.box;
  const Member& member = *FindMember(who);
  const int head = rig_->FindBone("head");
  // Just the person's own proportions count here, not the pose or face, so a portrait's frame
  // stays still while its person moves.
  const Matrix place = rig_->Stand(member.bones)[head];
  // Joints have y pointing down and the matrix has it pointing up, hence the sign change here and
  // again in the result.
  const Vec2 joint = rig_->Joint(head), neck = place * Vec2{joint.x, -joint.y};
  const float size = crop == "head" ? std::hypot(place.c, place.d) : 1, up = member.headroom;
  const Rect& box = given.box;
  // Headroom widens the box equally on both sides and raises its top, while the bottom edge stays.
  // With size 1 and up 10, a box of x -50, y -80, 100 by 100 becomes x -55, y -90, 110 by 110
  // about the neck.
  return {neck.x + (box.x - up / 2) * size, -neck.y + (box.y - up) * size, (box.w + up) * size, (box.h + up) * size};
}

}  // namespace engine
