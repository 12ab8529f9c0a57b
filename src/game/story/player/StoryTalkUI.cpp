#include "game/story/player/StoryTalkUI.h"

#include <algorithm>
#include <utility>

#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/chapter/StoryRecorder.h"
#include "game/core/services/EventManager.h"
#include "game/data/SoundExtension.h"
#include "game/story/player/ChosenPictures.h"
#include "game/story/player/StorySkipHintDialog.h"
#include "game/ui/UIExtension.h"

namespace game {

void StoryTalkUI::OnCreated() {
  EventManager& events = EventManager::Instance();
  events.AddEventListener(EventId::StorySkipRequested, engine::On<&StoryTalkUI::OnSkipRequested>(this));
  events.AddEventListener(EventId::StoryAutoPlayToggled, engine::On<&StoryTalkUI::OnAutoPlayChanged>(this));
  events.AddEventListener(EventId::StoryTalkStopped, engine::On<&StoryTalkUI::OnJumpToTalk>(this));
  AddChildUI(*characterUI);
  AddChildUI(*dialogUI);
  AddChildUI(*buttonUI);
}

void StoryTalkUI::OnDestroyed() {
  EventManager& events = EventManager::Instance();
  events.RemoveEventListener(EventId::StorySkipRequested, engine::On<&StoryTalkUI::OnSkipRequested>(this));
  events.RemoveEventListener(EventId::StoryAutoPlayToggled, engine::On<&StoryTalkUI::OnAutoPlayChanged>(this));
  events.RemoveEventListener(EventId::StoryTalkStopped, engine::On<&StoryTalkUI::OnJumpToTalk>(this));
}

void StoryTalkUI::SetRoom(engine::Scenery& room) {
  room_ = room;
  frontUI->SetScenery(room);
  characterUI->SetLight(room.PersonColour());
}

void StoryTalkUI::StartTrackedRoutine(engine::Routine routine) {
  tracked_.push_back(Start(std::move(routine)));
}

void StoryTalkUI::Show(StoryTalk& currentTalk, const StoryTalk* lastTalk, int nextTalk, const StoryScene* nextScene,
                       EndAction endAction) {
  talk_ = &currentTalk;
  lastTalk_ = lastTalk;
  nextTalk_ = currentTalk.nextTalk ? currentTalk.nextTalk : nextTalk;
  nextScene_ = nextScene;
  endAction_ = std::move(endAction);
  waitsForTap_ = ending_ = false;
  taken_ = nullptr;
  StopAll();

  StoryRecorder& recorder = StoryRecorder::Instance();
  ++recorder.order;
  recorder.talkStartTime = engine::Clock::Instance().RealTime();
  TLog::ChapterStep("show");
  if (recorder.order == 1) TLog::ChapterPartX();

  pictureUI->Show(ChosenPictures::InsteadOf(currentTalk.shownPicture));
  PlayVoice();
  regionalLookUI->Show(currentTalk, NextTalk());
  NotifyPendants(true);
  for (const StoryPendant& pendant : currentTalk.pendantList) Start(AddPendant(pendant));
  Start(ShowForeground());
  if (currentTalk.isAutoEnd) StartTrackedRoutine(EndAfter(currentTalk.autoEndTime));
  if (currentTalk.button && currentTalk.button->show) StartTrackedRoutine(ShowButton());
  EventManager::Instance().NotifyEvent(currentTalk.HasSkipButton ? EventId::StorySkipShown : EventId::StorySkipHidden);
}

engine::Routine StoryTalkUI::ShowForeground() {
  if (!talk_->foreground) co_return;
  const float delay = talk_->foreground->delay;
  if (delay > 0) co_await engine::Seconds(delay);
  if (ending_) co_return;
  switch (talk_->foreground->type) {
    case StoryForeground::Character:
      BeginCharacterTalk(lastTalk_);
      break;
    case StoryForeground::Prefab:
      ShowElementTalk();
      break;
    case StoryForeground::CloseUp:
      BeginCloseUpTalk(lastTalk_);
      break;
    case StoryForeground::Video:
      ShowVideoTalk();
      break;
  }
}

engine::Routine StoryTalkUI::EndAfter(double seconds) {
  co_await engine::Seconds(seconds);
  GoToNextTalk();
}

void StoryTalkUI::PlayVoice() {
  const bool muted = !testMode_ && SoundExtension::IsSwitchedOff("Sound");
  if (muted || talk_->voice.empty()) return;
  voicePlayer->SetClip(talk_->voice);
  voicePlayer->PlayAfter(talk_->voiceDelayTime);
}

// ---- the line

void StoryTalkUI::ShowLine(bool animated) {
  SetTalking(talk_->dialog->type == StoryDialog::Speaking);
  dialogUI->ShowContent(*talk_->dialog, part_->FindCharacter(talk_->Speaker()), talk_->position, animated,
                        talk_->hasSelection, [this] { OnLineShown(); });
}

void StoryTalkUI::SetTalking(bool talking) {
  characterUI->SetTalking(talking);
  for (const auto& [person, closeUp] : closeUpRecords_) {
    if (closeUp.ui) closeUp.ui->SetTalking(talking && person == talk_->Speaker());
  }
}

void StoryTalkUI::OnLineShown() {
  SetTalking(false);
  if (talk_->hasSelection && !talk_->selections.empty()) return ShowSelections();
  waitsForTap_ = true;
  if (StoryConfig::Instance().Auto()) StartTrackedRoutine(PlayOn());
}

engine::Routine StoryTalkUI::PlayOn() {
  constexpr double kSeconds = 1;
  do {
    co_await engine::Seconds(kSeconds);
  } while (UIExtension::HasUIForm<StorySkipHintDialog>());
  GoToNextTalk();
}

bool StoryTalkUI::OnClick() {
  if (!waitsForTap_ || !endAction_) return false;
  waitsForTap_ = false;
  EndTalk();
  return true;
}

engine::Routine StoryTalkUI::ShowButton() {
  const float delay = talk_->button->showDelay;
  if (delay > 0) co_await engine::Seconds(delay);
  if (!ending_) buttonUI->Show(*talk_->button, [this] { GoToNextTalk(); });
}

// ---- pendants

engine::Routine StoryTalkUI::AddPendant(StoryPendant pendant) {
  if (pendant.delay > 0) co_await engine::Seconds(pendant.delay);
  std::unique_ptr<engine::SceneObject> made = StoryPendantUI::Make(pendant);
  if (!made) co_return;
  engine::SceneObject& object = pendants->Adopt(std::move(made));
  object.Place().SetAnchored(pendant.pos);
  auto& ui = *object.Get<StoryPendantUI>();
  pendantUIs_.emplace_back(ui);
  ui.OnInit(pendant, *this);
  ui.OnEnterTalk(*talk_);
}

void StoryTalkUI::NotifyPendants(bool enter) {
  const auto present = pendantUIs_;
  for (const auto& pendant : present) {
    if (!pendant) {
      const StoryRecorder& place = StoryRecorder::Instance();
      engine::Log::Error(engine::Format("{0}的时候出现pendant ui为空的情况，chapter={1}, scene={2}, talk={3}",
                                        enter ? "OnEnterTalk" : "OnLeaveTalk", place.chapterId, place.scene,
                                        place.talk));
    } else if (enter) {
      pendant->OnEnterTalk(*talk_);
    } else {
      pendant->OnLeaveTalk(*talk_);
    }
  }
}

void StoryTalkUI::RemovePendantUI(const StoryPendantUI& pendant) {
  std::erase_if(pendantUIs_, [&](const auto& one) { return !one || one == &pendant; });
}

}  // namespace game
