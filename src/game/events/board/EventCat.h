#pragma once

#include <utility>

#include "engine/ui/layout/Binding.h"

namespace game {

/// The cat beside its board. Four of them come, one after the other, each hungry at first and round in the end; the
/// layout has a picture for each, in that order.
class EventCat : public engine::Component {
  CLICKS(OnCatSpineGraphicButtonClick)

 public:
  /// Seconds from the first bite to the last.
  static constexpr float kMeal = 0.9f;

  void Enter(int cat, int stage);
  /// Chews. Then it is rounder, or makes room for the next one, if it is time for that.
  void Eat(int cat, int stage);
  void OnCatSpineGraphicButtonClick();

  void OnCreated() override;

 private:
  static constexpr int kCats = 4, kStages = 2;

  engine::SceneObject& Picture() const { return Object().Child((cat_ - 1) * kStages + stage_ - 1); }
  void ShowNext();
  void Squeeze(float strength);
  void Breathe();
  engine::Routine ComeIn();
  engine::Routine Dine();
  engine::Routine LetPet();
  engine::Routine BecomeNext();

  int cat_ = 1, stage_ = 1;
  std::pair<int, int> next_{1, 1};  ///< what these become once it has eaten
  engine::RoutineHandle busy_;
};

}  // namespace game
