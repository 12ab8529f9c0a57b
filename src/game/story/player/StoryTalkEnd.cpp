// How a talk ends. StoryTalkUI.h has the overview.
#include <utility>

#include "engine/scene/Timers.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/chapter/StoryRecorder.h"
#include "game/story/player/StoryTalkUI.h"

namespace game {

// Ends the talk. Further calls do nothing.
void StoryTalkUI::EndTalk() {
  if (!endAction_ || std::exchange(ending_, true)) return;
  waitsForTap_ = false;
  SetTalking(false);
  if (!NextStaysHere() || NextTalk()->shownPicture.empty()) pictureUI->Show("");
  if (!talk_->foreground) return Finish();
  switch (talk_->foreground->type) {
    case StoryForeground::Character:
      return EndCharacterTalk();
    case StoryForeground::Prefab:
      return EndElementTalk();
    case StoryForeground::CloseUp:
      return EndCloseUpTalk();
    case StoryForeground::Video:
      return EndVideoTalk();
  }
}

bool StoryTalkUI::NextStaysHere() const {
  const StoryTalk* next = NextTalk();
  return next && !next->Replay && next->TheScene == talk_->TheScene;
}

bool StoryTalkUI::GoesOn(const StoryTalk& talk, const StoryTalk& next) {
  return talk.Is(StoryForeground::Character) && next.Is(StoryForeground::Character) &&
         talk.Speaker() == next.Speaker() && talk.foreground->characterSizeType == next.foreground->characterSizeType;
}

void StoryTalkUI::EndCharacterTalk() {
  if (NextStaysHere() && GoesOn(*talk_, *NextTalk())) return Finish();
  StartTrackedRoutine(LeaveStage());
}

// Lets the line fade out, then the speaker leave.
engine::Routine StoryTalkUI::LeaveStage() {
  constexpr double kLineGoes = 0.2;
  dialogUI->HideContent();
  co_await engine::Seconds(kLineGoes);
  if (talk_->Speaker()) {
    characterUI->Hide(talk_->position, [this] { Finish(); });
  } else {
    Finish();
  }
}

// Hides the video, because the next talk may have its own. A fade to another scene covers it first.
void StoryTalkUI::EndVideoTalk() {
  const float wait = GetSceneFadeWait();
  if (wait > 0) {
    engine::Timers::Instance().After(videoPlayer->Object(), wait, [this] { videoPlayer->Hide(); });
  } else {
    videoPlayer->Hide();
  }
  Finish();
}

float StoryTalkUI::GetSceneFadeWait() const {
  constexpr float kHalfFade = 0.3f;
  return !NextTalk() && nextScene_ && nextScene_->Fades() ? kHalfFade : 0;
}

void StoryTalkUI::Finish() {
  const EndAction endAction = std::exchange(endAction_, nullptr);
  if (!endAction) return;
  const StoryTalk* next = NextTalk();
  const StorySceneAndTalk place = next ? next->Place() : StorySceneAndTalk{talk_->TheScene, 0};
  regionalLookUI->OnEndAction(next, GetSceneFadeWait());
  buttonUI->Hide();
  dialogUI->ForgetEnd();
  NotifyPendants(false);
  for (engine::RoutineHandle& routine : std::exchange(tracked_, {})) routine.Stop();
  TLog::ChapterStep("click");
  endAction(place);
}

// ---- skipping

// Ends the talk, with its answers, to go on at `nextTalk_`. A talk that is already ending leads there too.
void StoryTalkUI::GoToNextTalk() {
  if (Chosen()) return;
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
  if (isAuto && waitsForTap_) StartTrackedRoutine(PlayOn());
}

void StoryTalkUI::OnJumpToTalk(engine::Args& args) {
  if (!endAction_ || Chosen()) return;
  nextTalk_ = args.Get<int>(0).value_or(0);
  if (StoryTalk* next = part_->FindTalk(nextTalk_)) next->Replay = true;
  GoToNextTalk();
}

}  // namespace game
