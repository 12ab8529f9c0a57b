#pragma once

// Nothing in the game uses this yet.

#include <functional>
#include <utility>

#include "engine/anim/person/Skeleton.h"
#include "engine/ui/layout/RequirePart.h"

namespace game {

/// The goal of a level that is a bag: it opens, and what was found flies out of it.
class GoalUiElementForToteBag : public engine::Component {
 public:
  void OnCreated() override {
    Bag().EventReached.Add([this](const std::string& event) {
      if (event != "CarriedOut") return;
      if (const auto fly = std::exchange(flyAction_, {})) fly();
    });
  }
  /// Opens the bag once, and calls `FlyAction` at the right moment.
  void PlayAnimation(std::function<void()> FlyAction) {
    flyAction_ = std::move(FlyAction);
    Bag().SetAnimation("Out", false);
  }

 private:
  engine::Skeleton& Bag() const { return engine::RequirePart<engine::Skeleton>(Object()); }

  std::function<void()> flyAction_;
};

}  // namespace game
