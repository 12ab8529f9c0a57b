#pragma once

namespace game {

/// Scenes. The values are the ids from the scene table.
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

/// The current scene and its music. Only a change of scene sets them.
namespace MainController {

/// The scene that was entered last; None before the first.
SceneType CurSceneType();
void SetCurSceneType(SceneType scene);
/// Sound id of the background music; 0 if there is none.
int CurrentPlayingMusicID();
void SetCurrentPlayingMusicID(int musicId);

}  // namespace MainController
}  // namespace game
