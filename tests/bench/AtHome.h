#pragma once

#include "engine/app/App.h"
#include "engine/app/Hands.h"
#include "game/Start.h"
#include "game/core/Moments.h"
#include "game/player/lessons/GuideFlags.h"

namespace game {

/// The whole game with a new player at home, without lessons and without a season of the pass. If `data` is empty,
/// nothing is saved.
struct AtHome {
  explicit AtHome(const std::filesystem::path& data = {}) : app(Saved(data)) {
    for (const char* button : {"PlayButton", "skipButton", "YesBtn"}) {
      hands.Await(button);
      hands.Tap(button);
      hands.Wait(1);
    }
    hands.Await("ThreeMatchBtn");
  }

  static engine::Options Saved(const std::filesystem::path& data) {
    engine::Options options;
    options.headless = true;
    options.data = data;
    options.content = CONTENT_FOLDER;
    return options;
  }

  engine::App app;
  engine::Hands hands{Begun(app)};

 private:
  static engine::App& Begun(engine::App& app) {
    Start(app);
    GuideFlags::Block();
    Moments::Instance().Register("SeasonFlow::Check", [] {});
    return app;
  }
};

}  // namespace game
