#include "game/core/MainController.h"

#include "engine/base/run/PerRun.h"

namespace game::MainController {
namespace {

struct State {
  SceneType scene = SceneType::None;
  int musicId = 0;
};
engine::PerRun<State> state;

}  // namespace

SceneType CurSceneType() {
  return state->scene;
}

void SetCurSceneType(SceneType scene) {
  state->scene = scene;
}

int CurrentPlayingMusicID() {
  return state->musicId;
}

void SetCurrentPlayingMusicID(int musicId) {
  state->musicId = musicId;
}

}  // namespace game::MainController
