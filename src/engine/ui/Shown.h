#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "engine/base/values/Geometry.h"
#include "engine/ui/Surroundings.h"

namespace engine {

class Graphic;
class Group;
class Mask;
class Painter;
class SceneObject;

/// Every graphic in the world, back to front, with the groups and masks that hold for it. The tree is walked anew only
/// when it has changed.
class Shown : public Singleton<Shown> {
 public:
  void Draw(Painter& painter, Vec2 beyond);
  /// The front one that catches pointers at a game pixel; none where nothing does.
  SceneObject* TopAt(Vec2 pixel);
  /// Something that the tree does not tell has changed the order.
  void Forget() { treeChanges_ = -1; }

 private:
  friend class Singleton<Shown>;
  Shown() = default;
  ~Shown() = default;

  static constexpr int kNone = -1;

  /// Places in `groups_` and `masks_`.
  struct Holding {
    int order = 0, group = kNone, mask = kNone;
    Surroundings::Scrolling scrolling;
  };
  struct Part {
    Graphic* graphic;
    Holding holding;
  };
  struct HeldGroup {
    Group* group;
    int above;
    int graphics = 0;    ///< in it
    float alpha = 1;     ///< that its graphics are drawn with
    int fading = kNone;  ///< the group that fades as one picture, itself or one above
  };
  struct HeldMask {
    Mask* mask;
    int above;
    Surroundings::Scrolling scrolling;  ///< of what it cuts
    Rect Room() const;
  };

  void Refresh();
  void Gather(const SceneObject& object, Holding holding);
  void Fade(HeldGroup& held, int place) const;
  void ChangeMask(Painter& painter, int from, int to) const;
  void OpenMasks(Painter& painter, int from, int to) const;
  bool IsWithin(int mask, int outer) const;
  bool Catches(const Part& part, Vec2 pixel) const;

  std::vector<Part> parts_;
  std::vector<HeldGroup> groups_;
  std::vector<HeldMask> masks_;
  int64_t treeChanges_ = -1;
};

}  // namespace engine
