#include "game/story/player/StoryPartUI.h"

#include <utility>

#include "engine/anim/Sequence.h"
#include "engine/base/run/Clock.h"
#include "engine/input/Input.h"
#include "engine/ui/Pointer.h"
#include "game/analytics/health/FPSRecordManager.h"
#include "game/chapter/StoryRecorder.h"
#include "game/data/SoundExtension.h"
#include "game/ui/UiSounds.h"

namespace game {

void StoryPartUI::OnCreated() {
  AddChildUI(*sceneUI);
  transitionMask->Object().SetActive(false);
}

void StoryPartUI::OnFrame(float) {
  FPSRecordManager::Instance().OnUpdate(static_cast<float>(engine::Clock::Instance().RealDelta()));
  // Buttons handle their own taps
  if (!engine::Input::Instance().Down() || engine::Pointer::Instance().Over()) return;
  if (HandleClickEvent()) SoundExtension::PlaySound(UiSounds::Page);
}

void StoryPartUI::Play(const StoryPart& storyPart, bool testMode, std::function<void()> endAction) {
  part_ = storyPart;
  part_.PrepareSceneTalks();
  endAction_ = std::move(endAction);
  sceneIndex_ = 0;
  StoryRecorder::Instance().order = 0;
  StoryConfig::Instance().InteractionMode = StoryConfig::InteractionType::Manual;
  sceneUI->SetPart(part_);
  sceneUI->SetTestMode(testMode);
  FPSRecordManager::Instance().StartRecord(FPSRecordManager::RecordType::Story);
  PlayCurrentScene(0);
}

void StoryPartUI::PlayCurrentScene(int firstTalk) {
  const auto count = std::ssize(part_.scenes);
  if (sceneIndex_ >= count || part_.scenes[sceneIndex_].isPreviewForNewStory) return FinishPart();
  StoryRecorder::Instance().scene = sceneIndex_ + 1;
  StoryScene& scene = part_.scenes[sceneIndex_];
  const bool hasNext = sceneIndex_ + 1 < count && !part_.scenes[sceneIndex_ + 1].isPreviewForNewStory;
  const StoryScene* next = hasNext ? &part_.scenes[sceneIndex_ + 1] : nullptr;
  PlaySceneTransition(scene.transition, [=, this, &scene] {
    sceneUI->Play(scene, next, firstTalk, [this](const StorySceneAndTalk& target) { OnSceneEnded(target); });
  });
}

void StoryPartUI::PlaySceneTransition(StoryScene::Transition transition, std::function<void()> play) {
  constexpr float kHalf = 0.3f;
  if (transition == StoryScene::None) return play();
  const engine::Colour colour =
      transition == StoryScene::BlackFade ? engine::Colour{0, 0, 0, 0} : engine::Colour{1, 1, 1, 0};
  transitionMask->Object().SetActive(true);
  transitionMask->SetColour(colour);
  fade_.Kill();
  engine::Sequence fade(*this);
  fade.Append(engine::Tween(*transitionMask).Alpha(1, kHalf))
      .Call(std::move(play))
      .Append(engine::Tween(*transitionMask).Alpha(0, kHalf))
      .Call([this] { transitionMask->Object().SetActive(false); });
  fade_ = fade;
}

void StoryPartUI::OnSceneEnded(const StorySceneAndTalk& target) {
  sceneIndex_ = target.scene ? part_.IndexOfScene(target.scene) : sceneIndex_ + 1;
  PlayCurrentScene(target.talk);
}

void StoryPartUI::FinishPart() {
  sceneUI->StopBgm();
  if (const auto endAction = std::exchange(endAction_, nullptr)) endAction();
  FPSRecordManager::Instance().EndRecord(FPSRecordManager::RecordType::Story, StoryRecorder::Instance().chapterId);
}

}  // namespace game
