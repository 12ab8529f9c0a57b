#pragma once

#include <functional>
#include <map>
#include <ostream>
#include <string>

#include "bench/monkey/TapReport.h"
#include "engine/app/Hands.h"
#include "engine/app/VisibleObject.h"
#include "engine/base/run/Random.h"

namespace game {

/// Makes random gestures: taps, drags, holds and goes back, often two at once, and sometimes changes the clock. Prefers
/// what it has touched least.
class Monkey {
 public:
  /// Writes each action to `recording` before performing it, as a line for `--play`.
  Monkey(engine::App& app, std::ostream& recording, TapReport& report)
      : hands_(app), random_(*app.Options().seed), recording_(recording), report_(report) {}

  /// Performs a random action.
  void Act();

 private:
  /// A point on the screen, and the object there.
  struct Target {
    engine::Vec2 at;
    std::string path;  ///< empty for a mere point
    engine::Ref<engine::SceneObject> object = nullptr;
    std::string Spot() const;
  };
  struct Gesture {
    int often;
    void (Monkey::*make)();
  };
  static const Gesture kGestures[];

  void Gesticulate();
  void Pass(int steps);
  void Tap();
  void TapAnywhere();
  void Drag();
  void GoBack();
  void HoldAndGoBack();
  void LetTimePass();
  void TurnClock();

  Target AnyWhere();
  Target AnyButton();
  /// Returns any point of a button, also close to its edge.
  engine::Vec2 AnySpotOn(const engine::VisibleObject& button);
  Target AnyItem(const std::function<bool(const engine::VisibleObject&)>& fits);
  template <class List>
  auto& PickRandom(List& list) {
    return list[random_.Range(0, static_cast<int>(std::size(list)))];
  }
  void Record(const std::string& line) { recording_ << line << std::endl; }

  engine::Hands hands_;
  engine::Random random_;
  std::ostream& recording_;
  TapReport& report_;
  double lastGesture_ = 0;              ///< in real time
  std::map<std::string, int> touched_;  ///< number of touches by path
};

}  // namespace game
