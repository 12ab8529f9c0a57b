#include <algorithm>

#include "bench/Bench.h"
#include "engine/app/App.h"
#include "engine/app/Hands.h"
#include "engine/app/Sight.h"
#include "game/Start.h"
#include "game/guides/GuideFlags.h"
#include "game/launch/ProcedureBase.h"

namespace game {
namespace {

void SkipToHome(engine::Hands& hands) {
  for (const char* button : {"PlayButton", "skipButton", "YesBtn", "skipButton", "skipButton", "skipButton"}) {
    hands.Await(button);
    hands.Tap(button);
    hands.Wait(1);
  }
  hands.Await("ThreeMatchBtn");
}

void GoTo(engine::App& app, const char* scene, const char* part) {
  ProcedureBase::SwitchScene(scene);
  while (engine::LookFor(part).empty()) app.Step();
}

const BenchGroup home("home", [] {
  engine::Options options;
  options.headless = true;
  options.data.clear();
  options.content = CONTENT_FOLDER;
  engine::App app(options);
  Start(app);
  GuideFlags::Block();
  engine::Hands hands(app);
  SkipToHome(hands);
  using Clock = std::chrono::steady_clock;
  double best = 1e9;
  for (int i = 0; i < 9; ++i) {
    GoTo(app, SceneKey::MergeGame, "Cell3_3");
    hands.Wait(1);
    const Clock::time_point start = Clock::now();
    GoTo(app, SceneKey::DressUp, "TaskBtn");
    app.Picture();
    best = std::min(best, std::chrono::duration<double, std::milli>(Clock::now() - start).count());
    hands.Wait(1);
  }
  Print({"from the counter's scene to the home page", best, "ms", 500});
});

}  // namespace
}  // namespace game
