#pragma once

namespace engine {

class Component;
class SceneObject;

/// Something that runs on an object and ends with it: a routine, a timer, a tween.
class Belonging {
 public:
  Belonging(const Belonging&) = delete;
  Belonging& operator=(const Belonging&) = delete;

  /// None once the owner is gone or this has left it.
  SceneObject* Owner() const { return owner_; }

 protected:
  Belonging() = default;
  virtual ~Belonging() { Leave(); }
  void BelongTo(SceneObject& owner);
  void Leave();

  /// The owner or one of its parents was hidden. True when this left the owner.
  virtual bool OnOwnerHidden() { return false; }
  /// This component wants what it started to stop. True when this left the owner.
  virtual bool OnStarterStops(const Component& /*starter*/) { return false; }
  /// The owner was destroyed; it is no longer the owner.
  virtual void OnOwnerGone() = 0;

 private:
  friend class SceneObject;
  SceneObject* owner_ = nullptr;
  Belonging* next_ = nullptr;
  Belonging** toThis_ = nullptr;
};

}  // namespace engine
