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

/// Shows one talk at a time and decides when it ends: after a tap, an answer, its button or its time, when its screen
/// is done, during auto-play, or because the player skips.
class StoryTalkUI : public StoryUI {
  PARTS((StoryCharacterUI, characterUI), (StoryDialogUI, dialogUI), (engine::SceneObject, closeUps),
        (engine::SceneryFront, frontUI), (StoryPictureUI, pictureUI), (engine::SceneObject, pendants),
        (engine::SceneObject, elements), (engine::SceneObject, selections), (StorySelectionUI, selectionPrefab),
        (StorySelectionUI, costSelectionPrefab), (engine::AudioSource, voicePlayer),
        (StoryRegionalLookUI, regionalLookUI), (StoryVideoPlayer, videoPlayer), (StoryButtonUI, buttonUI),
        (StorySelectionResultUI, selectionResultUI), (engine::SceneObject, selectionResultPos),
        (StoryAutoPlayButton, autoPlayButton), (StorySkipButton, skipButton))

 public:
  /// Gets the place where the story goes on. If it has no talk, that is the next one.
  using EndAction = std::function<void(const StorySceneAndTalk&)>;

  void OnCreated() override;
  void OnDestroyed() override;

  void SetPart(StoryPart& part) { part_ = &part; }
  /// In test mode everything is heard, whatever the settings say, and no answer costs anything.
  void SetTestMode(bool testMode) { testMode_ = testMode; }
  /// Sets the background of the talks. Its light colours the characters.
  void SetRoom(engine::Scenery& room);
  /// `lastTalk` and `nextScene` may be nullptr. `endAction` is called once.
  void Show(StoryTalk& currentTalk, const StoryTalk* lastTalk, int nextTalk, const StoryScene* nextScene,
            EndAction endAction);
  void EndCurrentTalk() { GoToNextTalk(); }
  void SetNextTalk(int nextTalk) { nextTalk_ = nextTalk; }
  /// Removes the answers, then ends the talk.
  void HideAllSelections();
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
  engine::Routine EndAfter(double seconds);
  engine::Routine ShowButton();
  engine::Routine AddPendant(StoryPendant pendant);
  void NotifyPendants(bool enter);
  void PlayVoice();
  void ShowLine(bool animated);
  void OnLineShown();
  /// Ends the talk after a moment, for auto-play. Waits while the player is asked whether to skip the story.
  engine::Routine PlayOn();
  void SetTalking(bool talking);
  /// Starts a routine that stops when the talk ends.
  void StartTrackedRoutine(engine::Routine routine);

  // StoryTalkEnd.cpp: how a talk ends
  void EndTalk();
  void EndCharacterTalk();
  engine::Routine LeaveStage();
  void EndVideoTalk();
  void Finish();
  void OnSkipRequested(engine::Args& args);
  void OnAutoPlayChanged(engine::Args& args);
  void OnJumpToTalk(engine::Args& args);
  void GoToNextTalk();
  const StoryTalk* NextTalk() const { return part_->FindTalk(nextTalk_); }
  bool NextStaysHere() const;
  /// Whether the speaker of a talk says the next one too, and so stays, with the dialogue box.
  static bool GoesOn(const StoryTalk& talk, const StoryTalk& next);
  /// Returns how long this talk must stay visible until the fade to the following scene covers it.
  float GetSceneFadeWait() const;

  // StoryTalkStage.cpp: characters, screens, videos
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
  void OnSelectionClicked(const StorySelection& selection, bool paid);
  engine::Routine EndChoice();
  bool Choosing() const { return selections->ChildCount() > 0; }
  /// Whether an answer was chosen. From then on nothing may interrupt the talk.
  bool Chosen() const { return taken_ && *taken_; }

  StoryPart* part_ = nullptr;
  bool testMode_ = false;
  StoryTalk* talk_ = nullptr;
  const StoryTalk* lastTalk_ = nullptr;
  int nextTalk_ = 0;
  const StoryScene* nextScene_ = nullptr;
  EndAction endAction_;
  bool waitsForTap_ = false, ending_ = false;
  std::vector<engine::RoutineHandle> tracked_;

  engine::Ref<engine::Scenery> room_;
  engine::Ref<StoryPrefabUI> element_;
  std::map<int, CloseUp> closeUpRecords_;  ///< by the character's id
  std::vector<engine::Ref<StoryPendantUI>> pendantUIs_;
  std::shared_ptr<bool> taken_;  ///< whether an answer was chosen; the answers share it
  bool costSelection_ = false;
};

}  // namespace game
