#include "game/dressup/figure/DressedFigure.h"

#include <algorithm>
#include <iterator>

#include "engine/anim/person/Person.h"
#include "engine/anim/scenery/Scenery.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/values/Contains.h"

namespace game {
namespace {

using engine::Vec2;

// Points in the drawings of people, each with the bone that moves it.
struct DrawnSpot {
  DressSpot spot;
  const char* bone;
  std::vector<Vec2> points;
};
const DrawnSpot kSpots[] = {
    {DressSpot::Centre, "hips", {{348, 640}}},
    {DressSpot::Hair, "head", {{345, 150}}},
    {DressSpot::Face, "head", {{335, 265}}},
    {DressSpot::Eyes, "head", {{290, 250}, {375, 250}}},
    {DressSpot::Lips, "head", {{325, 320}}},
    {DressSpot::Ears, "head", {{438, 282}, {250, 290}}},
    {DressSpot::Neck, "chest", {{341, 460}}},
    {DressSpot::Tie, "chest", {{345, 500}}},
    {DressSpot::Hand, "front-hand", {{462, 690}}},
    {DressSpot::HandR, "back-hand", {{238, 690}}},
    {DressSpot::Bag, "spine", {{284, 740}}},
    {DressSpot::GiftBox, "front-hand", {{470, 730}}},
    {DressSpot::Feet, "root", {{318, 1150}, {402, 1150}}},
    {DressSpot::Arm, "back-arm", {{262, 500}}},
    {DressSpot::Legs,
     "root",
     {{318, 900}, {318, 960}, {318, 1020}, {318, 1080}, {402, 900}, {402, 960}, {402, 1020}, {402, 1080}}},
};

// Returns another skin of a kind that nobody goes without, or "".
std::string Substitute(const std::string& missing, const engine::Rig& rig) {
  constexpr struct { std::string_view kind, name; } kNeeded[] = {{"dress/", "dress"}, {"top/", "cloth"}};
  for (const auto& needed : kNeeded) {
    if (!missing.starts_with(needed.kind)) continue;
    engine::Log::Error(engine::Format("skin {0} not found, auto change other {1}", missing, needed.name));
    for (const std::string& name : rig.SkinNames()) {
      if (name.starts_with(needed.kind)) return name;
    }
    return "";
  }
  engine::Log::Error("skin " + missing + " not found");
  return "";
}

// Returns the part of a hat that lies behind the head, or "" if it has none.
std::string BackOfHat(std::string skin, const engine::Rig& rig) {
  constexpr std::string_view kFront = "front";
  const size_t front = skin.find(kFront);
  if (!skin.starts_with("hat/") || front == std::string::npos) return "";
  skin.replace(front, kFront.size(), "back");
  return rig.FindSkin(skin) ? skin : "";
}

class PersonFigure : public DressedFigure {
 public:
  explicit PersonFigure(engine::Person& person) : person_(person) {}

  bool IsPerson() const override { return true; }
  void Wear(const std::vector<std::string>& skins, const std::string& piece) override {
    if (!person_.Rig()) return;
    if (piece.empty()) {
      person_.SetClothes(DrawnSkins(skins, *person_.Rig()));
    } else {
      person_.ChangeInto(DrawnSkins(skins, *person_.Rig()), piece);
    }
  }
  float Play(const std::string& animation) override {
    const engine::Animation* found = person_.Rig() ? person_.Rig()->FindAnimation(animation) : nullptr;
    if (!found) return 0;
    person_.SetAnimation(animation, false);
    return static_cast<float>(found->Seconds());
  }
  bool IsEyeClose() const override { return person_.IsBlinking(); }
  void SetFace(const std::string& face) override { person_.SetFace(face); }
  std::vector<Vec2> PlacesOf(DressSpot spot, const std::string&) const override {
    const auto found =
        std::find_if(std::begin(kSpots), std::end(kSpots), [spot](auto& one) { return one.spot == spot; });
    std::vector<Vec2> places;
    for (const Vec2 point : found->points) places.push_back(person_.PlaceOf(found->bone, point));
    return places;
  }

 private:
  engine::Person& person_;
};

// If a part is no longer worn, its place stays empty unless another part takes it.
class RoomFigure : public DressedFigure {
 public:
  explicit RoomFigure(engine::Scenery& room) : room_(room) {}

  bool IsPerson() const override { return false; }
  void Wear(const std::vector<std::string>& skins, const std::string& piece) override {
    for (const std::string& old : worn_) {
      if (!engine::Contains(skins, old)) room_.Show(old.substr(0, old.find('/')) + "/none");
    }
    for (const std::string& skin : skins) {
      if (skin != piece) room_.Show(skin);
    }
    if (!piece.empty()) room_.PutOn(piece);
    worn_ = skins;
  }
  // Rooms have no animations. This second leaves time to look at the change.
  float Play(const std::string&) override { return 1; }
  bool IsEyeClose() const override { return false; }
  void SetFace(const std::string&) override {}
  std::vector<Vec2> PlacesOf(DressSpot, const std::string& piece) const override { return {room_.PlaceOf(piece)}; }

 private:
  engine::Scenery& room_;
  std::vector<std::string> worn_;
};

}  // namespace

std::vector<std::string> DressedFigure::DrawnSkins(const std::vector<std::string>& skins, const engine::Rig& rig) {
  std::vector<std::string> drawn;
  for (const std::string& skin : skins) {
    drawn.push_back(rig.FindSkin(skin) ? skin : Substitute(skin, rig));
    drawn.push_back(BackOfHat(skin, rig));
  }
  std::erase(drawn, "");
  return drawn;
}

std::unique_ptr<DressedFigure> DressedFigure::Make(engine::SceneObject& object, const std::string& path) {
  const size_t slash = path.find('/');
  const std::string name = path.substr(slash + 1);
  if (path.starts_with("rooms/")) {
    auto& scenery = object.Add<engine::Scenery>();
    scenery.SetUp(name);
    return std::make_unique<RoomFigure>(scenery);
  }
  auto& person = object.Add<engine::Person>();
  person.SetCatchesPointer(false);
  person.SetWho(name);
  return std::make_unique<PersonFigure>(person);
}

}  // namespace game
