// Characters, screens that take the place of a line, and videos. StoryTalkUI.h has the overview.
#include <algorithm>

#include "engine/base/run/Log.h"
#include "engine/store/Settings.h"
#include "game/story/player/StoryTalkUI.h"
#include "game/story/player/StoryUndertake.h"

namespace game {
namespace {

// Returns who stands at that side during a talk, or nullptr.
const StoryForeground* PersonAt(const StoryTalk& talk, StoryTalk::Position side) {
  if (talk.Is(StoryForeground::Character) && talk.Speaker() && talk.position == side &&
      !talk.foreground->status.empty() && talk.dialog && talk.dialog->type != StoryDialog::PhoneCall) {
    return talk.foreground.get();
  }
  const auto listener = std::find_if(talk.listeners.begin(), talk.listeners.end(),
                                     [=](const StoryTalk::Listener& one) { return one.position == side; });
  return listener == talk.listeners.end() ? nullptr : &listener->foreground;
}

}  // namespace

// Shows the characters of the talk. Returns true if the speaker comes in from outside.
bool StoryTalkUI::SetStage() {
  bool enters = false;
  for (const StoryTalk::Position side : {StoryTalk::Left, StoryTalk::Right}) {
    StoryCharacterUI& ui = side == StoryTalk::Left ? *leftUI : *rightUI;
    const StoryForeground* person = PersonAt(*talk_, side);
    if (!person) {
      ui.Hide();
      continue;
    }
    const bool speaks = person == talk_->foreground.get();
    enters = enters || (speaks && ui.Character() != person->character);
    ui.Show(*person, StoryUndertake::PictureOf(*part_, *person), speaks, talk_->Replay);
  }
  return enters;
}

bool StoryTalkUI::Leaves(StoryCharacterUI& side, StoryTalk::Position position, const StoryTalk* next) const {
  if (side.Character() == 0) return false;
  const StoryForeground* person = next ? PersonAt(*next, position) : nullptr;
  return !person || person->character != side.Character();
}

void StoryTalkUI::BeginCharacterTalk(const StoryTalk* lastTalk) {
  constexpr float kAfterEntry = 0.1f;
  const bool enters = SetStage();
  if (!talk_->dialog) return;
  const bool goesOn = lastTalk && !talk_->Replay && lastTalk->Is(StoryForeground::Character) && lastTalk->dialog &&
                      lastTalk->TheScene == talk_->TheScene && lastTalk->Speaker() == talk_->Speaker() &&
                      lastTalk->foreground->characterSizeType == talk_->foreground->characterSizeType;
  talk_->Replay = false;
  if (goesOn) return ShowLine(false);
  StartTrackedRoutine(ShowLineAfter(talk_->dialog->delay + (enters ? kAfterEntry : 0)));
}

engine::Routine StoryTalkUI::ShowLineAfter(float seconds) {
  if (seconds > 0) co_await engine::Seconds(seconds);
  ShowLine(true);
}

// ---- screens that take the place of a line

void StoryTalkUI::ShowElementTalk() {
  SetStage();
  try {
    engine::SceneObject& object = elements->Adopt(StoryPrefabUI::Make(talk_->foreground->prefab));
    element_ = object.Get<StoryPrefabUI>();
    AddChildUI(*element_);
    element_->SetTalkUI(*this);
    element_->StartPrefab(*talk_, [this] { EndTalk(); });
  } catch (const std::exception& mistake) {
    engine::Log::Error(mistake.what());
    EndTalk();
  }
}

void StoryTalkUI::EndElementTalk() {
  if (!element_) return Finish();
  RemoveChildUI(*element_);
  element_->EndPrefab([this] {
    if (element_) element_->Object().Destroy();
    element_ = nullptr;
    Finish();
  });
}

// ---- videos

void StoryTalkUI::ShowVideoTalk() {
  SetStage();
  videoPlayer->Play(talk_->foreground->videoClipPath,
                    !engine::Settings::Instance().GetBool("Setting.MusicMuted", true));
}

}  // namespace game
