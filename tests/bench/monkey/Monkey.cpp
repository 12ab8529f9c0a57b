/*
 * Plays by weighted chance and records gestures before making them. Act draws through Gesticulate,
 * and the gestures choose their targets from what is visible at that moment, or any spot if
 * nothing suits. Two things are remembered between calls: when the last gesture ended, which
 * decides whether a tap is watched by the report, and how often each button was chosen, which
 * steers towards neglected ones.
 */
#include "bench/monkey/Monkey.h"

#include <algorithm>
#include <vector>

#include "engine/base/run/Clock.h"
#include "engine/base/text/Format.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Pointer.h"

namespace game {
namespace {

// Tests only the centre of the box. A hit on a child counts too, because a button's label or icon
// often lies above it.
bool LiesOnTop(const engine::VisibleObject& visible) {
  const engine::SceneObject* top = engine::Pointer::TopAt(engine::picture::ToPixel(visible.box.Centre()));
  return top && top->IsWithin(*visible.object);
}

// Accepts the cells of boards and the entries of lists.
bool CanBeDragged(const engine::SceneObject& object) {
  return object.Name().starts_with("Cell") || object.Name().find("Item") != std::string::npos;
}

}  // namespace

// The weights add up to 100, so each can be read as a percentage.
const Monkey::Gesture Monkey::kGestures[] = {
    {60, &Monkey::Tap},          {8, &Monkey::TapAnywhere}, {10, &Monkey::Drag},     {12, &Monkey::GoBack},
    {2, &Monkey::HoldAndGoBack}, {6, &Monkey::LetTimePass}, {2, &Monkey::TurnClock},
};

// The second gesture may follow within a few steps, while the game is still busy with the first.
void Monkey::Act() {
  constexpr int kQuickSteps = 15;
  Gesticulate();
  if (random_.Range(0, 2) == 0) {
    LetTimePass();
  } else {
    Pass(random_.Range(0, kQuickSteps + 1));
    Gesticulate();
  }
}

void Monkey::Gesticulate() {
  int sum = 0;
  for (const Gesture& gesture : kGestures) sum += gesture.often;
  // Walks down the weights until the draw falls below zero. A draw of 65 leaves 5 after Tap's 60,
  // then -3 after the next 8, so TapAnywhere is made.
  int left = random_.Range(0, sum);
  for (const Gesture& gesture : kGestures) {
    if ((left -= gesture.often) >= 0) continue;
    (this->*gesture.make)();
    // Noted after the gesture, so the calm in Tap is counted from its end.
    lastGesture_ = engine::Clock::Instance().RealTime();
    return;
  }
}

void Monkey::Pass(int steps) {
  Record(engine::Format("steps {0}", steps));
  hands_.Step(steps);
}

// ---- gestures

// Taps that follow another gesture at once are not counted, because players mean what was there before.
void Monkey::Tap() {
  constexpr double kCalm = 0.6;
  const Target target = AnyButton();
  const bool isCalm = engine::Clock::Instance().RealTime() - lastGesture_ > kCalm;
  const auto tap = [&] { hands_.Tap(target.Spot()); };
  // Written as a remark, since the tap itself is recorded by position.
  if (target.object) Record("# " + target.path);
  Record("tap " + target.Spot());
  // Without a button there is nothing to watch, so the tap is made directly.
  target.object&& isCalm ? report_.Watch(*target.object, tap) : tap();
}

void Monkey::TapAnywhere() {
  const Target target = AnyWhere();
  Record("tap " + target.Spot());
  hands_.Tap(target.Spot());
}

void Monkey::Drag() {
  constexpr float kNear = 60;  // one cell on the board
  const bool goesFar = random_.Range(0, 4) == 0;
  const Target from = AnyItem(LiesOnTop);
  // Unlike the start, the end may be covered. The start itself also fits, at distance 0, so a drag
  // can end where it began.
  const Target to = AnyItem([&](const engine::VisibleObject& visible) {
    return goesFar || (visible.box.Centre() - from.at).Length() < kNear;
  });
  Record("drag " + from.Spot() + " to " + to.Spot());
  hands_.Drag(from.Spot(), to.Spot());
}

void Monkey::GoBack() {
  Record("back");
  hands_.Back();
}

void Monkey::HoldAndGoBack() {
  constexpr int kSteps = 40;
  const Target target = AnyButton();
  Record("press " + target.Spot());
  // The pointer stays down while the game goes back, so the release meets a screen that may have
  // changed under it.
  hands_.Press(target.Spot());
  GoBack();
  hands_.Step(random_.Range(0, kSteps));
  Record("release");
  hands_.Release();
}

void Monkey::LetTimePass() {
  constexpr int kFewSteps = 110, kManySteps = 330;
  // The inner draw chooses the limit: 0 allows the long wait, anything else the short one.
  Pass(random_.Range(0, random_.Range(0, 4) ? kFewSteps : kManySteps));
}

void Monkey::TurnClock() {
  // In hours, from 36 seconds to 31 days. Negative values turn the clock back.
  constexpr double kHours[] = {0.01, 0.2, 1, 3, 5, 9, 24, 49, 24 * 7, 24 * 31, -1, -5, -24, -24 * 7};
  const double hours = PickRandom(kHours);
  Record(engine::Format("clock {0}", hours));
  hands_.ShiftClock(hours);
}

// ---- targets

std::string Monkey::Target::Spot() const {
  return engine::Format("{0},{1}", at.x, at.y);
}

Monkey::Target Monkey::AnyWhere() {
  const engine::Vec2 size = engine::picture::kSize;
  return {{random_.Range(0.0f, size.x), random_.Range(0.0f, size.y)}, ""};
}

Monkey::Target Monkey::AnyButton() {
  constexpr int kLooks = 3;
  std::vector<Target> buttons;
  for (const engine::VisibleObject& visible : engine::VisibleObjects()) {
    if (engine::TakesTaps(*visible.object) && LiesOnTop(visible)) {
      buttons.push_back({AnySpotOn(visible), visible.object->Path(), visible.object});
    }
  }
  if (buttons.empty()) return AnyWhere();
  Target best = PickRandom(buttons);
  // Draws up to three candidates and keeps the one chosen least: counts of 4, 0 and 2 give the
  // second. Ties keep the earlier draw, and a path not seen before counts as 0.
  for (int i = 1; i < kLooks; ++i) {
    const Target& other = PickRandom(buttons);
    if (touched_[other.path] < touched_[best.path]) best = other;
  }
  // Counted by path, so the count outlives the object when a dialog is closed and built again.
  ++touched_[best.path];
  return best;
}

engine::Vec2 Monkey::AnySpotOn(const engine::VisibleObject& button) {
  const engine::Rect& box = button.box;
  const engine::Vec2 spot{random_.Range(box.Left(), box.Right()), random_.Range(box.Bottom(), box.Top())};
  const engine::SceneObject* top = engine::Pointer::TopAt(engine::picture::ToPixel(spot));
  // Something else may cover the random spot. The centre is a sound fallback, because AnyButton
  // has already checked it with LiesOnTop.
  return top && top->IsWithin(*button.object) ? spot : box.Centre();
}

Monkey::Target Monkey::AnyItem(const std::function<bool(const engine::VisibleObject&)>& fits) {
  std::vector<Target> items;
  for (const engine::VisibleObject& visible : engine::VisibleObjects()) {
    if (CanBeDragged(*visible.object) && fits(visible)) {
      // Sets no object, because drags need only the position.
      items.push_back({visible.box.Centre(), visible.object->Path()});
    }
  }
  return items.empty() ? AnyWhere() : PickRandom(items);
}

}  // namespace game
