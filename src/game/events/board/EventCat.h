#pragma once

#include <utility>

#include "engine/ui/layout/Binding.h"

namespace game {

/// The cat beside the event's board. Four cats come one after another, each hungry at first and well fed in the end.
/// The layout has a picture for each cat and stage, in that order.
class EventCat : public engine::Component {
  CLICKS(OnCatSpineGraphicButtonClick)

 public:
  /// Seconds from the first bite to the last.
  static constexpr float kMealSeconds = 0.9f;

  void Enter(int cat, int stage);
  /// Plays a meal, then shows `cat` at `stage`: the current cat grows rounder, or makes room for the next one.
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
  std::pair<int, int> next_{1, 1};  ///< cat and stage to show after the meal
  engine::RoutineHandle busy_;
};

}  // namespace game
