#pragma once

namespace game {

/// The scenes by their configured ids.
enum class SceneType {
  None,
  CircleScene,
  CandyGameScene,
  DressUpScene,
  MakeUpScene,
  StoryScene,
  ChapterFinishScene,
  MergeGameScene,
  BranchStoryScene,
  NoviceStoryScene,
};

/// Where the app is. Only the change of scene writes it.
namespace MainController {

/// The scene that the last completed change entered; none before the first.
SceneType CurSceneType();
void SetCurSceneType(SceneType scene);
/// The sound id of the music in the background; 0 when there is none.
int CurrentPlayingMusicID();
void SetCurrentPlayingMusicID(int musicId);

}  // namespace MainController
}  // namespace game
