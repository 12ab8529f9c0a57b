#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "engine/anim/Tween.h"

namespace game {

/// Panels at the edges of a page. They slide out together to make room, and back in.
class SlidingPanels {
 public:
  using Done = std::function<void()>;

  /// `motion` names their pace.
  explicit SlidingPanels(std::string motion = "panelSlide") : motion_(std::move(motion)) {}

  /// `away` is the distance to where the panel is hidden.
  void Add(engine::SceneObject& panel, engine::Vec2 away);
  /// Changes where the panel stands. It goes there when it is shown next.
  void SetRest(const engine::SceneObject& panel, engine::Vec2 rest);

  /// Each call replaces the one before, whose `done` is never called.
  void Show(bool animated, Done done = {});
  void Hide(bool animated, Done done = {});
  /// Also true while the panels are still sliding out.
  bool AreHidden() const { return hidden_; }

 private:
  struct Panel {
    engine::Ref<engine::SceneObject> object;
    engine::Vec2 rest, away;
  };
  void Move(bool in, bool animated, Done done);
  void Arrive(bool in) const;

  std::string motion_;
  std::vector<Panel> panels_;
  bool hidden_ = false;
  engine::TweenHandle moving_;
};

}  // namespace game
