#pragma once

#include <functional>

#include "engine/anim/Tween.h"
#include "engine/ui/graphics/Block.h"
#include "game/story/player/StorySceneUI.h"

namespace game {

/// Plays a part of the story, scene by scene. The root of all layers: whatever tap nobody else wants begins here.
class StoryPartUI : public StoryUI {
  PARTS((StorySceneUI, sceneUI), (engine::Block, transitionMask))

 public:
  void OnCreated() override;
  void OnFrame(float seconds) override;

  /// `endAction` is called once, when it is over.
  void Play(const StoryPart& storyPart, std::function<void()> endAction);

 private:
  void PlayCurrentScene(int firstTalk);
  void PlaySceneTransition(StoryScene::Transition transition, std::function<void()> play);
  void OnSceneEnded(const StorySceneAndTalk& target);
  void FinishPart();

  /// A copy of its own: playing changes it.
  StoryPart part_;
  int sceneIndex_ = 0;
  std::function<void()> endAction_;
  engine::TweenHandle fade_;
};

}  // namespace game
