/*
 * Times the way from the merge scene to the home page, up to a finished picture, and prints the
 * best of nine round trips.
 */
#include <algorithm>

#include "bench/AtHome.h"
#include "bench/Bench.h"
#include "engine/app/VisibleObject.h"
#include "game/scenes/ProcedureBase.h"

namespace game {
namespace {

void GoTo(engine::App& app, const char* scene, const char* part) {
  ProcedureBase::SwitchScene(scene);
  while (engine::FindVisible(part).empty()) app.Step();
}

const BenchGroup home("home", [] {
  AtHome game;
  engine::App& app = game.app;
  using Clock = std::chrono::steady_clock;
  double best = 1e9;
  // The loop is written out because just the way home is timed; the way back and the waits must
  // stay outside the clock.
  for (int i = 0; i < 9; ++i) {
    GoTo(app, SceneKey::MergeGame, "Cell3_3");
    game.hands.Wait(1);
    const Clock::time_point start = Clock::now();
    GoTo(app, SceneKey::DressUp, "TaskBtn");
    app.Picture();
    best = std::min(best, std::chrono::duration<double, std::milli>(Clock::now() - start).count());
    game.hands.Wait(1);
  }
  Print({"from the counter's scene to the home page", best, "ms", 500});
});

}  // namespace
}  // namespace game
