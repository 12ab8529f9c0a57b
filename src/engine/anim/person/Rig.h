#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/anim/person/Animation.h"
#include "engine/anim/person/Skin.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/text/Json.h"
#include "engine/base/values/Geometry.h"
#include "engine/base/values/OrderedMap.h"

namespace engine {

/// What a skeleton is made of: bones, the slots attached to them, and everything that it can wear and do. Its drawing
/// has units of its own, from the upper left, with y pointing down.
class Rig {
 public:
  struct Bone {
    std::string name;
    Vec2 joint;
    int parent;
  };
  struct Slot {
    std::string name;
    int bone;
  };

  /// Throws if something is missing.
  explicit Rig(const Json& json);

  Vec2 Size() const { return size_; }
  /// In drawing order, from back to front.
  const std::vector<Slot>& Slots() const { return slots_; }
  /// These return -1 for an unknown name.
  int FindBone(std::string_view name) const;
  int FindSlot(std::string_view name) const;

  /// Returns nullptr for an unknown name.
  const Skin* FindSkin(std::string_view name) const;
  /// In the order of the file.
  std::vector<std::string> SkinNames() const;
  const Animation* FindAnimation(std::string_view name) const;

  /// Reads the changes of some bones, by name: `{"head": 3, "root": {"scale": [1, 1.1]}}`.
  Stance ReadStance(const Json& json) const;
  Stance Rest() const { return Stance(bones_.size()); }
  /// Returns the transform of each bone, for drawings with y pointing up.
  std::vector<Matrix> Stand(const Stance& stance) const;
  Vec2 Joint(int bone) const { return bones_[bone].joint; }

 private:
  Vec2 size_;
  std::vector<Bone> bones_;
  std::vector<Slot> slots_;
  OrderedMap<std::string, Skin> skins_;
  std::map<std::string, Animation, std::less<>> animations_;
};

/// The rigs of objects and animals, such as "skeletons/goose". Each is read only once.
class Rigs : public Singleton<Rigs> {
 public:
  /// Returns nullptr and logs an error if there is no such file.
  std::shared_ptr<const Rig> Find(const std::string& name);

 private:
  std::map<std::string, std::shared_ptr<const Rig>> rigs_;
};

}  // namespace engine
