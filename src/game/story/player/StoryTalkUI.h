#pragma once

#include <functional>
#include <map>
#include <memory>
#include <vector>

#include "engine/anim/scenery/Scenery.h"
#include "engine/base/values/Value.h"
#include "engine/sound/AudioSource.h"
#include "game/story/elements/StoryButtonUI.h"
#include "game/story/elements/StoryCharacterUI.h"
#include "game/story/elements/StoryCloseUpUI.h"
#include "game/story/elements/StoryDialogUI.h"
#include "game/story/elements/StoryPictureUI.h"
#include "game/story/elements/StoryPrefabUI.h"
#include "game/story/elements/StoryRegionalLookUI.h"
#include "game/story/elements/StorySelectionResultUI.h"
#include "game/story/elements/StorySelectionUI.h"
#include "game/story/elements/StoryVideoPlayer.h"
#include "game/story/pendants/StoryPendantUI.h"
#include "game/story/player/StoryAutoPlayButton.h"
#include "game/story/player/StorySkipButton.h"

namespace game {

/// Shows one talk at a time, and decides when and how it ends: by a tap, an answer, its button, its own screen, its
/// time, by itself, or because the player skips.
class StoryTalkUI : public StoryUI {
  PARTS((StoryCharacterUI, leftUI), (StoryCharacterUI, rightUI), (StoryDialogUI, dialogUI),
        (engine::SceneObject, closeUps), (engine::SceneryFront, frontUI), (StoryPictureUI, pictureUI),
        (engine::SceneObject, pendants), (engine::SceneObject, elements), (engine::SceneObject, selections),
        (StorySelectionUI, selectionPrefab), (StorySelectionUI, costSelectionPrefab),
        (engine::AudioSource, voicePlayer), (StoryRegionalLookUI, regionalLookUI), (StoryVideoPlayer, videoPlayer),
        (StoryButtonUI, buttonUI), (StorySelectionResultUI, selectionResultUI),
        (engine::SceneObject, selectionResultPos), (StoryAutoPlayButton, autoPlayButton), (StorySkipButton, skipButton))

 public:
  /// Where the story goes on; without a talk with the next one.
  using EndAction = std::function<void(const StorySceneAndTalk&)>;

  void OnCreated() override;
  void OnDestroyed() override;
  void OnFrame(float seconds) override;

  void SetPart(StoryPart& part) { part_ = &part; }
  /// The place that the talks play in: its light falls on everybody.
  void SetRoom(engine::Scenery& room);
  /// `lastTalk` and `nextScene` may be none. `endAction` is called once.
  void Show(StoryTalk& currentTalk, const StoryTalk* lastTalk, int nextTalk, const StoryScene* nextScene,
            EndAction endAction);
  /// By itself. While the player is asked whether to skip this scene, it stays this one.
  static bool MayGoOn();
  void EndCurrentTalk() { EndTalk(); }
  void RepeatCurrentTalk();
  void SetNextTalk(int nextTalk) { nextTalk_ = nextTalk; }
  void RemovePendantUI(const StoryPendantUI& pendant);

 protected:
  bool OnClick() override;

 private:
  struct CloseUp {
    engine::Ref<StoryCloseUpUI> ui;
    int remainLiveTime, order;
    bool exits;
  };

  // StoryTalkUI.cpp: what is common to all talks
  engine::Routine ShowForeground();
  engine::Routine EndByItself(double seconds);
  engine::Routine ShowButton();
  engine::Routine AddPendant(StoryPendant pendant);
  void NotifyPendants(bool enter);
  void PlayVoice();
  void ShowLine(bool animated);
  void OnLineShown();
  /// By itself, if nobody pauses before.
  void EndWhenRead();
  void SetTalking(bool talking);
  /// A timed step of this talk: it stops when the talk ends.
  void StartTrackedRoutine(engine::Routine routine);

  // StoryTalkEnd.cpp: how a talk ends
  void EndTalk();
  engine::Routine LeaveStage();
  void EndVideoTalk();
  void Finish();
  engine::Routine FinishOnceAnswered();
  void OnSkipRequested(engine::Args& args);
  void OnAutoPlayChanged(engine::Args& args);
  void OnJumpToTalk(engine::Args& args);
  void GoElsewhere();
  const StoryTalk* NextTalk() const { return part_->FindTalk(nextTalk_); }
  bool NextStaysHere() const;
  /// While a fade begins, what the next talk doesn't use is still to be seen.
  float SceneFadeWait() const;

  // StoryTalkStage.cpp: persons, screens, films
  bool SetStage();
  bool Leaves(StoryCharacterUI& side, StoryTalk::Position position, const StoryTalk* next) const;
  void BeginCharacterTalk(const StoryTalk* lastTalk);
  engine::Routine ShowLineAfter(float seconds);
  void ShowElementTalk();
  void EndElementTalk();
  void ShowVideoTalk();

  // StoryTalkCloseUps.cpp
  void BeginCloseUpTalk(const StoryTalk* lastTalk);
  void OrderCloseUps(int speaker);
  void EndCloseUpTalk();
  engine::Routine CleanUpCloseUps(std::vector<int> leaving, bool hidesLine);

  // StoryTalkChoices.cpp
  void ShowSelections();
  engine::Vec2 BesideFaces() const;
  void OnSelectionClicked(const StorySelection& selection, bool paid);
  void HideAllSelections();
  engine::Routine EndChoice();
  bool Choosing() const { return selections->ChildCount() > 0; }
  /// An answer was taken and paid for: nothing may come between.
  bool Chosen() const { return taken_ && *taken_; }

  StoryPart* part_ = nullptr;
  StoryTalk* talk_ = nullptr;
  const StoryTalk* lastTalk_ = nullptr;
  int nextTalk_ = 0;
  const StoryScene* nextScene_ = nullptr;
  EndAction endAction_;
  bool waitsForTap_ = false, ending_ = false;
  std::vector<engine::RoutineHandle> tracked_;
  engine::RoutineHandle reading_;

  engine::Ref<engine::Scenery> room_;
  engine::Ref<StoryPrefabUI> element_;
  std::map<int, CloseUp> closeUpRecords_;  ///< by person
  std::vector<engine::Ref<StoryPendantUI>> pendantUIs_;
  std::shared_ptr<bool> taken_;  ///< one of the answers
  bool costSelection_ = false;
  engine::Vec2 resultRest_;
};

}  // namespace game
