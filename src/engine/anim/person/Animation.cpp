/*
 * Turns the JSON of one animation into lists of timed keys and reads them at a given moment. The
 * constructor looks up bones and slots in the rig, so that playing works with indices. The AddTo
 * methods and InFront don't change the animation; the running time is kept by Playing, which
 * several users can have for the same animation. Keys must be written in ascending order of time,
 * since the searches stop at the first later one.
 */
#include "engine/anim/person/Animation.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/anim/Ease.h"
#include "engine/anim/person/Rig.h"

namespace engine {
namespace {

// How the value of a key is approached; "back" overshoots a little.
constexpr struct {
  std::string_view name;
  float (*way)(float);
} kWays[] = {
    {"line", [](float t) { return t; }},
    {"sine", [](float t) { return Eased(Ease::InOutSine, t); }},
    {"out", [](float t) { return Eased(Ease::OutQuad, t); }},
    {"back", [](float t) { return 1 + 2.2f * (t - 1) * (t - 1) * (t - 1) + 1.2f * (t - 1) * (t - 1); }},
};

// Keys are written [seconds, value, way]. The way is optional.
float (*ReadWay(const Json& key))(float) {
  const std::string name = key.size() > 2 ? key[2].get<std::string>() : "line";
  for (const auto& row : kWays) {
    if (row.name == name) return row.way;
  }
  throw std::runtime_error("unknown interpolation \"" + name + "\" in a key");
}

Vec2 ReadPair(const Json& json, const char* name, Vec2 otherwise) {
  const auto found = json.find(name);
  return found == json.end() ? otherwise : Vec2{found->at(0), found->at(1)};
}

}  // namespace

// ---- changes of bones

BoneChange BoneChange::Read(const Json& json) {
  // A bare number is short for a turn: 15 means the same as {"turn": 15}.
  if (json.is_number()) return {.turn = json};
  return {json.value("turn", 0.0f), ReadPair(json, "move", {}), ReadPair(json, "scale", {1, 1})};
}

BoneChange& BoneChange::operator+=(const BoneChange& other) {
  turn += other.turn;
  move += other.move;
  // Scales multiply where the rest adds: two changes of 1.1 give 1.21. A default BoneChange
  // therefore changes nothing.
  scale = scale * other.scale;
  return *this;
}

BoneChange Mix(const BoneChange& from, const BoneChange& to, float part) {
  return {Mix(from.turn, to.turn, part), Mix(from.move, to.move, part), Mix(from.scale, to.scale, part)};
}

// ---- animations

Animation::Animation(std::string name, const Json& json, const Rig& rig)
    : name_(std::move(name)), seconds_(json.at("seconds")), loops_(json.value("loop", false)) {
  for (const auto& [member, value] : json.items()) {
    if (member == "bones") {
      for (const auto& [bone, keys] : value.items()) {
        BoneKeys& added = bones_.emplace_back(BoneKeys{rig.FindBone(bone), {}});
        if (added.bone < 0) throw std::runtime_error(name_ + ": there is no bone " + bone);
        for (const Json& key : keys) added.keys.push_back({key.at(0), BoneChange::Read(key.at(1)), ReadWay(key)});
      }
    } else if (member == "skins") {
      skins_ = value.get<std::vector<std::string>>();
    } else if (member == "events") {
      for (const Json& key : value) events_.emplace_back(key.at(0), key.at(1));
    } else if (member == "front") {
      for (const Json& key : value) {
        std::vector<int> slots;
        for (const Json& slot : key.at(1)) slots.push_back(rig.FindSlot(slot.get<std::string>()));
        front_.push_back({key.at(0), std::move(slots)});
      }
    } else if (rig.FindSlot(member) >= 0) {
      auto& keys = changes_.emplace_back();
      for (const Json& key : value) {
        keys.push_back({key.at(0), key.at(1).is_null() ? "" : member + "/" + key.at(1).get<std::string>()});
      }
    }
  }
}

// Returns the last key that was reached, or nullptr before the first one.
template <class T>
const T* Animation::At(const std::vector<Key<T>>& keys, double time) {
  const auto next = std::find_if(keys.begin(), keys.end(), [&](const Key<T>& key) { return key.at > time; });
  // With keys at 0, 0.5 and 1, a time of 0.7 gives the value of the key at 0.5.
  return next == keys.begin() ? nullptr : &std::prev(next)->value;
}

void Animation::AddTo(Stance& stance, double time) const {
  for (const auto& [bone, keys] : bones_) {
    const auto next = std::find_if(keys.begin(), keys.end(), [&](const auto& key) { return key.at > time; });
    if (next == keys.begin()) continue;
    const auto last = std::prev(next);
    // After the last key its value holds. Between two keys, the later one decides the way: for
    // keys at 0.2 and 0.6, time 0.3 passes 0.25 to next->way. The divisor can't be 0, because
    // last->at <= time < next->at.
    stance[bone] += next == keys.end() ? last->value
                                       : Mix(last->value, next->value,
                                             next->way(static_cast<float>((time - last->at) / (next->at - last->at))));
  }
}

void Animation::AddTo(SkinList& worn, double time) const {
  // At its end an animation that doesn't loop takes its skins off, though its bones would still
  // hold their last keys. The pointers added below refer to strings in this object, which must
  // outlive the list.
  if (time >= seconds_ && !loops_) return;
  for (const std::string& skin : skins_) worn.push_back(&skin);
  for (const auto& keys : changes_) {
    const std::string* skin = At(keys, time);
    if (skin && !skin->empty()) worn.push_back(skin);
  }
}

const std::vector<int>& Animation::InFront(double time) const {
  static const std::vector<int> kNone;
  const std::vector<int>* slots = At(front_, time);
  return slots ? *slots : kNone;
}

bool Playing::Advance(double seconds) {
  if (!what) return false;
  time += seconds;
  if (time < what->Seconds()) return true;
  // A loop without length ends like any other animation, since fmod by 0 gives no usable time.
  // Otherwise the surplus is kept: in a loop of 2 seconds, 2.05 becomes 0.05.
  if (loop && what->Seconds() > 0) {
    time = std::fmod(time, what->Seconds());
    return true;
  }
  what = nullptr;
  return false;
}

}  // namespace engine
