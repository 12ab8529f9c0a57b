#pragma once

#include <functional>
#include <string>

#include "game/core/services/MonoSingleton.h"

namespace game {

/// Hides a change of scene. `change` gets the key of the scene and is called when the screen is covered:
///
///     SceneTransition::Instance().PerformTransition(SceneKey::MergeGame, 0, [](const std::string& scene) {
///       ProcedureBase::SwitchScene(scene);
///     });
///
/// Ask IsLoading first: a second transition does not wait for the one that is under way.
class SceneTransition : public MonoSingleton<SceneTransition> {
 public:
  using Change = std::function<void(const std::string& sceneKey)>;
  static constexpr int kNoStory = -1;

  /// Behind the curtain. It stays closed for `middleDelay` seconds after the scene has come, and until the story of
  /// `storyChapter` is loaded.
  void PerformTransition(std::string sceneKey, float middleDelay, Change change, int storyChapter = kNoStory,
                         std::function<void()> onComplete = {});
  /// The same as a part of another routine.
  engine::Routine PerformTransitionEnumerator(std::string sceneKey, float middleDelay, Change change,
                                              int storyChapter = kNoStory, std::function<void()> onComplete = {});
  /// In the dark. An empty key waits for no scene.
  void PerformBlackTransition(std::string sceneKey, float middleDelay, Change change);

  bool IsLoading() const { return bool(loading_); }

 private:
  engine::Routine RunBlackTransition(std::string sceneKey, float middleDelay, Change change);
  engine::Routine AwaitStory(std::string sceneKey, int chapter);

  engine::RoutineHandle loading_;
};

}  // namespace game
