// Characters, screens that take the place of a line, and videos. StoryTalkUI.h has the overview.
#include <utility>

#include "engine/base/files/Files.h"
#include "engine/base/run/Log.h"
#include "game/data/SoundExtension.h"
#include "game/story/player/StoryTalkUI.h"
#include "game/story/player/StoryUndertake.h"

namespace game {

void StoryTalkUI::BeginCharacterTalk(const StoryTalk* lastTalk) {
  constexpr float kAfterEntry = 0.1f;
  if (!talk_->dialog) return;
  const bool goesOn = !std::exchange(talk_->Replay, false) && lastTalk && GoesOn(*lastTalk, *talk_);
  const bool enters = !goesOn && talk_->Speaker();
  characterUI->Show(*talk_->foreground, *talk_->dialog, talk_->position,
                    StoryUndertake::PictureOf(*part_, *talk_->foreground), !talk_->shownPicture.empty(), enters);
  if (goesOn) return ShowLine(false);
  StartTrackedRoutine(ShowLineAfter(talk_->dialog->delay + (enters ? kAfterEntry : 0)));
}

engine::Routine StoryTalkUI::ShowLineAfter(float seconds) {
  if (seconds > 0) co_await engine::Seconds(seconds);
  if (!ending_) ShowLine(true);
}

// ---- screens that take the place of a line

void StoryTalkUI::ShowElementTalk() {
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
  const std::string& film = talk_->foreground->videoClipPath;
  if (const std::string path = engine::Film::PathOf(film); !engine::Files::Instance().Content().Has(path)) {
    return engine::Log::Error("要加载的视频的名字为空, path:" + path);
  }
  videoPlayer->Play(film, testMode_ || !SoundExtension::IsSwitchedOff("Music"));
}

}  // namespace game
