#pragma once

#include "engine/anim/Sequence.h"
#include "engine/sound/AudioSource.h"
#include "game/story/player/StoryTalkUI.h"

namespace game {

/// Shows a scene with its background and music, and plays its talks.
class StorySceneUI : public StoryUI {
  PARTS((engine::Scenery, background), (StoryTalkUI, talkUI), (engine::AudioSource, bgm), (engine::AudioSource, oldBgm))

 public:
  void OnCreated() override;
  void SetPart(StoryPart& part);
  void SetTestMode(bool testMode);
  /// Plays from `firstTalk`, or from the first talk if that is 0. `nextScene` may be nullptr. `endAction` gets the
  /// place where the part goes on; if it has no scene, that is the next one.
  void Play(StoryScene& scene, const StoryScene* nextScene, int firstTalk, StoryTalkUI::EndAction endAction);
  void StopBgm();
  int CurrTalkIndex() const { return talkIndex_; }

 private:
  /// Position and scale of the background.
  struct View {
    engine::Vec2 at;
    float scale;
  };
  View ViewOf(float side, float closeness, engine::Vec2 pivot, float offsetRatio) const;
  void ShowPlace();
  void PlayBgm();
  void MoveBackground(const StoryTalk& talk);
  engine::Routine Begin(int firstTalk);
  void PlayCurrentTalk();
  void OnTalkEnded(const StorySceneAndTalk& target);
  void FinishScene(const StorySceneAndTalk& target);

  const StoryPart* part_ = nullptr;
  bool testMode_ = false;
  StoryScene* scene_ = nullptr;
  const StoryScene* nextScene_ = nullptr;
  const StoryTalk* lastTalk_ = nullptr;
  int talkIndex_ = 0;
  StoryTalkUI::EndAction endAction_;
  engine::TweenHandle view_;
};

}  // namespace game
