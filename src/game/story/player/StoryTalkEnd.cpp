// How a talk ends. StoryTalkUI.h has the overview.
#include <utility>

#include "engine/scene/Timers.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/chapter/StoryRecorder.h"
#include "game/story/player/StoryTalkUI.h"

namespace game {
namespace {

constexpr double kLastLineGoes = 0.2;

}  // namespace

// Ends the talk. Further calls do nothing.
void StoryTalkUI::EndTalk() {
  if (!endAction_ || std::exchange(ending_, true)) return;
  waitsForTap_ = false;
  SetTalking(false);
  if (!NextStaysHere()) pictureUI->Show("");  // the picture doesn't come along to another scene
  if (talk_->Is(StoryForeground::Prefab)) return EndElementTalk();
  if (talk_->Is(StoryForeground::CloseUp)) return EndCloseUpTalk();
  if (talk_->Is(StoryForeground::Video)) return EndVideoTalk();
  StartTrackedRoutine(LeaveStage());
}

void StoryTalkUI::RepeatCurrentTalk() {
  nextTalk_ = talk_->id;
  EndTalk();
}

bool StoryTalkUI::NextStaysHere() const {
  const StoryTalk* next = NextTalk();
  return next && !next->Replay && next->TheScene == talk_->TheScene;
}

// Fades the line out, unless the same speaker goes on, and lets the characters leave that the next talk doesn't need.
engine::Routine StoryTalkUI::LeaveStage() {
  const StoryTalk* next = NextStaysHere() ? NextTalk() : nullptr;
  if (next && next->shownPicture.empty()) pictureUI->Show("");  // the characters grow into its space
  const bool goesOn = next && next->Is(StoryForeground::Character) && talk_->foreground &&
                      next->Speaker() == talk_->Speaker() && next->dialog && talk_->dialog &&
                      next->foreground->characterSizeType == talk_->foreground->characterSizeType;
  if (!goesOn && talk_->dialog) {
    dialogUI->HideContent();
    co_await engine::Seconds(kLastLineGoes);
  }
  const bool leftLeaves = Leaves(*leftUI, StoryTalk::Left, next);
  const bool rightLeaves = Leaves(*rightUI, StoryTalk::Right, next);
  if (leftLeaves) leftUI->Hide();
  if (rightLeaves) rightUI->Hide();
  if (leftLeaves || rightLeaves) co_await engine::Seconds(StoryCharacter::CHARACTER_HIDE_TIME);
  Finish();
}

// Hides the video, because the next talk may have its own. A fade to another scene covers it first.
void StoryTalkUI::EndVideoTalk() {
  const float wait = SceneFadeWait();
  if (wait > 0) {
    engine::Timers::Instance().After(videoPlayer->Object(), wait, [this] { videoPlayer->Hide(); });
  } else {
    videoPlayer->Hide();
  }
  Finish();
}

float StoryTalkUI::SceneFadeWait() const {
  constexpr float kHalfFade = 0.3f;
  const StoryTalk* next = NextTalk();
  const bool changesScene = !next || next->TheScene != talk_->TheScene;
  return changesScene && nextScene_ && nextScene_->Fades() ? kHalfFade : 0;
}

void StoryTalkUI::Finish() {
  if (!MayContinue()) return StartTrackedRoutine(FinishAfterSkipDialog());
  const EndAction endAction = std::exchange(endAction_, nullptr);
  if (!endAction) return;
  const StoryTalk* next = NextTalk();
  const StorySceneAndTalk place = next ? next->Place() : StorySceneAndTalk{talk_->TheScene, 0};
  regionalLookUI->OnEndAction(next, SceneFadeWait());
  buttonUI->Hide();
  dialogUI->ForgetEnd();
  NotifyPendants(false);
  for (engine::RoutineHandle& routine : std::exchange(tracked_, {})) routine.Stop();
  TLog::ChapterStep("click");
  endAction(place);
}

// Waits until the player has answered the skip dialog. They pressed the button for this scene, not for the next one.
engine::Routine StoryTalkUI::FinishAfterSkipDialog() {
  co_await engine::Until(MayContinue);
  Finish();
}

// ---- skipping

// Ends the talk to go on at `nextTalk_`. A talk that is already ending leads there too.
void StoryTalkUI::GoToNextTalk() {
  waitsForTap_ = false;
  if (Choosing()) {
    HideAllSelections();
  } else {
    EndTalk();
  }
}

void StoryTalkUI::OnSkipRequested(engine::Args&) {
  if (!endAction_ || !talk_->HasSkipButton || Chosen()) return;
  nextTalk_ = talk_->SkipTargetSceneAndTalk.talk;
  talk_->hideAfterClosePendant = true;  // a call or a live stream belongs to what is skipped
  TLog::ChapterSkip("click");
  GoToNextTalk();
}

void StoryTalkUI::OnAutoPlayChanged(engine::Args&) {
  const bool isAuto = StoryConfig::Instance().Auto();
  TLog::ChapterAutoPlay(isAuto ? "click_auto_play" : "click_auto_pause");
  reading_.Stop();  // a player who pauses wants to look at this line
  if (!isAuto || !endAction_ || !talk_->dialog) return;
  if (waitsForTap_ || (talk_->button && !dialogUI->Typing())) EndWhenRead();
}

void StoryTalkUI::OnJumpToTalk(engine::Args& args) {
  if (!endAction_ || Chosen()) return;
  nextTalk_ = args.Get<int>(0).value_or(0);
  if (StoryTalk* next = part_->FindTalk(nextTalk_)) next->Replay = true;
  GoToNextTalk();
}

}  // namespace game
