#pragma once

#include <map>
#include <ostream>
#include <string>

#include "engine/app/Hands.h"
#include "engine/base/run/Random.h"

namespace game {

/// Fingers without a plan: they tap, drag, hold and go back, often two things in one breath, and turn the clock. What
/// they touched least draws them most.
class Monkey {
 public:
  /// Whatever it does stands in the diary first, as lines that `--play` understands.
  Monkey(engine::App& app, std::ostream& diary) : hands_(app), chance_(*app.Options().seed), diary_(diary) {}

  /// Does anything at all.
  void Act();

 private:
  /// Somewhere on the screen, and what lies there.
  struct Target {
    engine::Vec2 at;
    std::string path;  ///< none for a point
    std::string Spot() const;
  };
  struct Gesture {
    int often;
    void (Monkey::*make)();
  };
  static const Gesture kGestures[];

  void Gesticulate();
  void Tap();
  void TapAnywhere();
  void Drag();
  void GoBack();
  void HoldAndGoBack();
  void LetTimePass();
  void TurnClock();

  Target AnyWhere();
  Target AnyButton();
  Target AnyThing();
  template <class List>
  auto& AnyOf(List& list) {
    return list[chance_.Range(0, static_cast<int>(std::size(list)))];
  }
  void Say(const std::string& line) { diary_ << line << std::endl; }

  engine::Hands hands_;
  engine::Random chance_;
  std::ostream& diary_;
  std::map<std::string, int> touched_;  ///< how often, by their paths
};

}  // namespace game
