#pragma once

namespace engine {

class Component;
class SceneObject;

/// Something that runs on an object and ends with it: a routine, a timer, a tween.
class Belonging {
 public:
  Belonging(const Belonging&) = delete;
  Belonging& operator=(const Belonging&) = delete;

  /// Returns nullptr once the owner is destroyed or this has left it.
  SceneObject* Owner() const { return owner_; }

 protected:
  Belonging() = default;
  virtual ~Belonging() { Leave(); }
  void BelongTo(SceneObject& owner);
  void Leave();

  /// Called when the owner or one of its parents was hidden. Returns true if this left the owner.
  virtual bool OnOwnerHidden() { return false; }
  /// Called when `starter` wants everything it started to stop. Returns true if this left the owner.
  virtual bool OnStarterStops(const Component& /*starter*/) { return false; }
  /// Called when the owner was destroyed. Owner() already returns nullptr.
  virtual void OnOwnerGone() = 0;

 private:
  friend class SceneObject;
  SceneObject* owner_ = nullptr;
  Belonging* next_ = nullptr;
  Belonging** toThis_ = nullptr;
};

}  // namespace engine
