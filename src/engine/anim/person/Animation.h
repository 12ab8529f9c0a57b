#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/base/text/Json.h"
#include "engine/base/values/Geometry.h"

namespace engine {

class Rig;

/// How far a bone has moved from its rest position, about its joint: degrees clockwise, and units with y pointing down.
/// The changes of pose, face and animations add up.
struct BoneChange {
  float turn = 0;
  Vec2 move;
  Vec2 scale{1, 1};

  static BoneChange Read(const Json& json);
  BoneChange& operator+=(const BoneChange& other);
};
BoneChange Mix(const BoneChange& from, const BoneChange& to, float part);
/// One change for each bone of a rig.
using Stance = std::vector<BoneChange>;

/// Names of skins, owned by their rig.
using SkinList = std::vector<const std::string*>;

/// Something that a skeleton can do, such as a gesture.
class Animation {
 public:
  Animation(std::string name, const Json& json, const Rig& rig);

  const std::string& Name() const { return name_; }
  double Seconds() const { return seconds_; }
  bool Loops() const { return loops_; }

  void AddTo(Stance& stance, double time) const;
  /// Adds the skins that the animation puts on at that moment, over everything else.
  void AddTo(SkinList& worn, double time) const;
  /// The slots that are drawn in front of all others at that moment, back to front.
  const std::vector<int>& InFront(double time) const;
  /// Calls `tell(name)` for every event after `from`, up to and including `to`.
  template <class F>
  void Events(double from, double to, F&& tell) const {
    for (const auto& [at, name] : events_) {
      if (at > from && at <= to) tell(name);
    }
  }

 private:
  template <class T>
  struct Key {
    double at;
    T value;
    float (*way)(float) = nullptr;
  };
  struct BoneKeys {
    int bone;
    std::vector<Key<BoneChange>> keys;
  };
  template <class T>
  static const T* At(const std::vector<Key<T>>& keys, double time);

  std::string name_;
  double seconds_;
  bool loops_;
  std::vector<BoneKeys> bones_;
  std::vector<std::string> skins_;
  /// For each slot, the skin that is shown from each key on; "" = none.
  std::vector<std::vector<Key<std::string>>> changes_;
  std::vector<Key<std::vector<int>>> front_;
  std::vector<std::pair<double, std::string>> events_;
};

/// An animation that is being played.
struct Playing {
  const Animation* what = nullptr;
  bool loop = false;
  double time = 0;

  /// Returns false once the animation has ended.
  bool Advance(double seconds);
};

}  // namespace engine
