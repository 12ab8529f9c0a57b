#pragma once

#include <functional>

#include "engine/anim/Tween.h"
#include "engine/ui/graphics/Block.h"
#include "game/story/player/StorySceneUI.h"

namespace game {

/// Plays a part of the story, scene by scene. It is the root of all layers, and offers them each tap that no button
/// takes.
class StoryPartUI : public StoryUI {
  PARTS((StorySceneUI, sceneUI), (engine::Block, transitionMask))

 public:
  void OnCreated() override;
  void OnFrame(float seconds) override;

  /// `endAction` is called once, when it is over.
  void Play(const StoryPart& storyPart, bool testMode, std::function<void()> endAction);

  // The places of the scene and of its talk on the screen, from 0
  int CurrSceneIndex() const { return sceneIndex_; }
  int CurrTalkIndex() const { return sceneUI->CurrTalkIndex(); }

 private:
  void PlayCurrentScene(int firstTalk);
  void PlaySceneTransition(StoryScene::Transition transition, std::function<void()> play);
  void OnSceneEnded(const StorySceneAndTalk& target);
  void FinishPart();

  /// A copy, because playing changes it.
  StoryPart part_;
  int sceneIndex_ = 0;
  std::function<void()> endAction_;
  engine::TweenHandle fade_;
};

}  // namespace game
