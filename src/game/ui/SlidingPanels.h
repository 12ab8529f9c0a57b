#pragma once

#include <functional>
#include <vector>

#include "engine/anim/Tween.h"

namespace game {

/// What stands at the edges of a page: it slides out together to make room, and comes back.
class SlidingPanels {
 public:
  using Done = std::function<void()>;

  /// `away` is the way out.
  void Add(engine::SceneObject& panel, engine::Vec2 away);

  /// Each takes the place of the one before, whose `done` is forgotten.
  void Show(bool animated, Done done = {});
  void Hide(bool animated, Done done = {});
  /// Also while they still slide there.
  bool AreHidden() const { return hidden_; }

 private:
  struct Panel {
    engine::Ref<engine::SceneObject> object;
    engine::Vec2 rest, away;
  };
  void Move(bool in, bool animated, Done done);
  void Arrive(bool in) const;

  std::vector<Panel> panels_;
  bool hidden_ = false;
  engine::TweenHandle moving_;
};

}  // namespace game
