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

/// What a skeleton is made of: bones, the slots that hang on them, and all that it can wear and do. Drawn in its own
/// units, from the upper left, y downwards.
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

  /// Throws where something is missing.
  explicit Rig(const Json& json);

  Vec2 Size() const { return size_; }
  /// Back to front.
  const std::vector<Slot>& Slots() const { return slots_; }
  /// -1 for a name that does not exist.
  int FindBone(std::string_view name) const;
  int FindSlot(std::string_view name) const;

  /// None for a name that does not exist.
  const Skin* FindSkin(std::string_view name) const;
  /// In the order of the file.
  std::vector<std::string> SkinNames() const;
  const Animation* FindAnimation(std::string_view name) const;

  /// The changes of some bones, by name: `{"head": 3, "root": {"scale": [1, 1.1]}}`.
  Stance ReadStance(const Json& json) const;
  Stance Rest() const { return Stance(bones_.size()); }
  /// Where each bone is, as matrices of drawings with y upwards.
  std::vector<Matrix> Stand(const Stance& stance) const;
  Vec2 Joint(int bone) const { return bones_[bone].joint; }

 private:
  Vec2 size_;
  std::vector<Bone> bones_;
  std::vector<Slot> slots_;
  OrderedMap<std::string, Skin> skins_;
  std::map<std::string, Animation, std::less<>> animations_;
};

/// The skeletons of things and animals, each read once: "skeletons/goose".
class Rigs : public Singleton<Rigs> {
 public:
  /// None, and an entry in the log, when there is no such file.
  std::shared_ptr<const Rig> Find(const std::string& name);

 private:
  std::map<std::string, std::shared_ptr<const Rig>> rigs_;
};

}  // namespace engine
