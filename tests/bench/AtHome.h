#pragma once

#include "engine/app/App.h"
#include "engine/app/Hands.h"
#include "game/Start.h"
#include "game/guides/GuideFlags.h"

namespace game {

/// The whole game, nothing saved: a new player has come home, and no lesson is in his way.
struct AtHome {
  AtHome() {
    for (const char* button : {"PlayButton", "skipButton", "YesBtn", "skipButton", "skipButton", "skipButton"}) {
      hands.Await(button);
      hands.Tap(button);
      hands.Wait(1);
    }
    hands.Await("ThreeMatchBtn");
  }

  engine::App app{Unsaved()};
  engine::Hands hands{Begun(app)};

 private:
  static engine::Options Unsaved() {
    engine::Options options;
    options.headless = true;
    options.data.clear();
    options.content = CONTENT_FOLDER;
    return options;
  }
  static engine::App& Begun(engine::App& app) {
    Start(app);
    GuideFlags::Block();
    return app;
  }
};

}  // namespace game
