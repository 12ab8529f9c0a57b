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

/// All graphics that are shown, back to front, with the groups and masks that apply to each. The tree is only walked
/// again when it has changed.
class Shown : public Singleton<Shown> {
 public:
  void Draw(Painter& painter, Vec2 beyond);
  /// Returns the frontmost object that catches the pointer at this game pixel, or nullptr.
  SceneObject* TopAt(Vec2 pixel);
  /// Must be called when the order changes in a way that SceneObject::TreeVersion() doesn't count.
  void Forget() { treeVersion_ = -1; }

 private:
  friend class Singleton<Shown>;
  Shown() = default;
  ~Shown() = default;

  static constexpr int kNone = -1;

  /// What applies to a graphic. `group` and `mask` are indices into `groups_` and `masks_`.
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
    int graphics = 0;    ///< number of graphics in it; one that may overlap itself counts as two
    float alpha = 1;     ///< opacity with which its graphics are drawn
    int fading = kNone;  ///< the group that fades as a single picture: this one or one above
  };
  struct HeldMask {
    Mask* mask;
    int above;
    Surroundings::Scrolling scrolling;  ///< how the content that it clips scrolls
    Rect Room() const;
  };

  void Refresh();
  void Gather(const SceneObject& object, Holding holding);
  void Fade(HeldGroup& held, int index) const;
  void ChangeMask(Painter& painter, int from, int to) const;
  void OpenMasks(Painter& painter, int from, int to) const;
  bool IsWithin(int mask, int outer) const;
  bool Catches(const Part& part, Vec2 pixel) const;

  std::vector<Part> parts_;
  std::vector<HeldGroup> groups_;
  std::vector<HeldMask> masks_;
  int64_t treeVersion_ = -1;
};

}  // namespace engine
