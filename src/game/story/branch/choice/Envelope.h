#pragma once

#include "engine/scene/Routine.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// A sealed envelope that opens: the seal pops, the flap folds up, the letter rises.
class Envelope : public engine::Component {
  PARTS((engine::SceneObject, Seal), (engine::SceneObject, Flap), (engine::SceneObject, FlapOpen),
        (engine::SceneObject, Letter))

 public:
  void OnCreated() override;
  /// Closes the envelope again, without an animation.
  void ShowSealed();
  /// Shows the envelope open, with its letter, without an animation.
  void ShowOpen();
  engine::Routine Open();

 private:
  static constexpr float kLetterRise = 70;
  struct Rest {
    engine::Vec2 flap, flapOpen, letter;
  } restPositions_;
};

}  // namespace game
