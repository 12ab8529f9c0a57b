#pragma once

#include <string_view>

#include "engine/anim/Tween.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/text/Json.h"

namespace engine {

/// How things move here, by the names under "motion" in the content's tokens: one hand for the whole game.
class Motions : public Singleton<Motions> {
 public:
  /// Moves the object: "dialogOpen", "dialogClose", "merge", "ready", "arrow", "next", "counterBump", "glowTurn". And
  /// the clips of a pointing hand, each of which takes the place of the one before: "Click" (the hand's first child is
  /// the ring that spreads), "ClickNoCircle", "Idle". A name that does not exist is logged and moves nothing.
  static TweenHandle Play(SceneObject& object, std::string_view name);

  /// Of a motion whose goal only the caller knows: "panelSlide", "bar".
  struct Pace {
    float seconds = 0.2f;
    engine::Ease ease = Ease::OutQuad;
  };
  static Pace PaceOf(std::string_view name);
  /// Any other number: `Number("coinFlight", "pieces")`; 0 where nothing is said.
  static float Number(std::string_view name, std::string_view key);

 private:
  friend class Singleton<Motions>;
  Motions();
  const Json* Find(std::string_view name) const;

  Json motions_;
};

}  // namespace engine
