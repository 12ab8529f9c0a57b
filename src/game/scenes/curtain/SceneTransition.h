#pragma once

#include <functional>
#include <string>

#include "game/core/services/MonoSingleton.h"

namespace engine {
class Block;
}

namespace game {

/// Hides a change of scene. `change` is called with the scene's key once the screen is covered:
///
///     SceneTransition::Instance().PerformTransition(SceneKey::MergeGame, 0, [](const std::string& scene) {
///       ProcedureBase::SwitchScene(scene);
///     });
///
/// The screen is uncovered again even if the change fails. A second transition waits for the first. Click handlers
/// check IsLoading() first, so that two quick taps start only one transition.
class SceneTransition : public MonoSingleton<SceneTransition> {
 public:
  using Change = std::function<void(const std::string& sceneKey)>;
  static constexpr int kNoStory = -1;

  /// Hides the change behind the curtain, which stays closed until the scene has come and the story of `storyChapter`
  /// is loaded, and for `middleDelay` seconds more. `onComplete` is called when the curtain has risen.
  void PerformTransition(std::string sceneKey, float middleDelay, Change change, int storyChapter = kNoStory,
                         std::function<void()> onComplete = {});
  /// Like PerformTransition(), but lets another routine wait for it. If that routine ends, the transition goes on.
  engine::Routine PerformTransitionEnumerator(std::string sceneKey, float middleDelay, Change change,
                                              int storyChapter = kNoStory, std::function<void()> onComplete = {});
  /// Hides the change behind a black screen. Pass an empty key if the scene stays the same.
  void PerformBlackTransition(std::string sceneKey, float middleDelay, Change change);

  /// Returns whether a transition is going on. It ends when the screen is uncovered again and `onComplete` was called.
  bool IsLoading() const { return loading_; }

 private:
  struct Request {
    std::string sceneKey;
    float middleDelay = 0;
    Change change;
    int storyChapter = kNoStory;
    std::function<void()> onComplete;
    bool dark = false;
  };
  class Loading;
  class Cover;
  engine::Routine Run(Request request);
  engine::Routine ChangeScene(const Request& request);
  engine::Routine AwaitStory(const Request& request);
  void Darken();
  void Brighten();

  bool loading_ = false;
  engine::Ref<engine::Block> blackScreen_;
};

}  // namespace game
