#pragma once

#include <functional>
#include <string>

#include "game/core/services/MonoSingleton.h"

namespace engine {
class Block;
}

namespace game {

/// Hides a change of scene. `change` gets the key of the scene and is called when the screen is covered:
///
///     SceneTransition::Instance().PerformTransition(SceneKey::MergeGame, 0, [](const std::string& scene) {
///       ProcedureBase::SwitchScene(scene);
///     });
///
/// The screen is uncovered again whatever becomes of the change. A second transition follows the first; whoever is
/// called by a tap asks IsLoading, so that two taps are one way.
class SceneTransition : public MonoSingleton<SceneTransition> {
 public:
  using Change = std::function<void(const std::string& sceneKey)>;
  static constexpr int kNoStory = -1;

  /// Behind the curtain. It stays closed for `middleDelay` seconds after the scene has come, and until the story of
  /// `storyChapter` is loaded. `onComplete` is called when it has had the time to rise.
  void PerformTransition(std::string sceneKey, float middleDelay, Change change, int storyChapter = kNoStory,
                         std::function<void()> onComplete = {});
  /// The same as a part of another routine. It goes on when that one ends before.
  engine::Routine PerformTransitionEnumerator(std::string sceneKey, float middleDelay, Change change,
                                              int storyChapter = kNoStory, std::function<void()> onComplete = {});
  /// In the dark. An empty key is for what is no change of scene.
  void PerformBlackTransition(std::string sceneKey, float middleDelay, Change change);

  /// Until the new scene begins to show: from then on it can be used, and left.
  bool IsLoading() const { return covered_; }
  /// The old one still stands, but whatever comes up there goes with it.
  bool IsLeaving() const { return leaving_; }

 private:
  struct Way {
    std::string sceneKey;
    float middleDelay = 0;
    Change change;
    int storyChapter = kNoStory;
    std::function<void()> onComplete;
    bool dark = false;
  };
  class Cover;
  engine::Routine Go(Way way);
  engine::Routine ChangeScene(const Way& way);
  engine::Routine AwaitStory(const Way& way);
  void Darken();
  void Brighten();

  bool covered_ = false, leaving_ = false;
  engine::Ref<engine::Block> dark_;
};

}  // namespace game
