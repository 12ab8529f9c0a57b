#pragma once

#include <string_view>

#include "engine/anim/Tween.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/text/Json.h"

namespace engine {

/// The game's standard motions, named as under "motion" in the content's tokens. They keep all movement in one style.
class Motions : public Singleton<Motions> {
 public:
  /// Moves an object: "dialogOpen", "dialogClose", "merge", "ready", "pulse", "arrow", "next", "counterBump",
  /// "glowTurn". A pointing hand has motions of its own, each of which replaces the one before: "Click" (the hand's
  /// first child is the ring that spreads), "ClickNoCircle", "Idle". An unknown name is logged and moves nothing.
  static TweenHandle Play(SceneObject& object, std::string_view name);

  /// The pace of a motion whose goal only the caller knows: "panelSlide", "bar".
  struct Pace {
    float seconds = 0.2f;
    engine::Ease ease = Ease::OutQuad;
  };
  static Pace PaceOf(std::string_view name);
  /// Returns any other number of a motion, as in `Number("dialogOpen", "scrim")`; 0 if there is none.
  static float Number(std::string_view name, std::string_view key);

 private:
  friend class Singleton<Motions>;
  Motions();
  const Json* Find(std::string_view name) const;

  Json motions_;
};

}  // namespace engine
