#include "game/story/player/StorySceneUI.h"

#include <algorithm>
#include <utility>

#include "engine/anim/Tweens.h"
#include "game/chapter/StoryRecorder.h"
#include "game/core/services/EventManager.h"
#include "game/data/SoundExtension.h"
#include "game/story/StoryManager.h"
#include "game/story/player/StoryUndertake.h"

namespace game {

void StorySceneUI::OnCreated() {
  AddChildUI(*talkUI);
}

void StorySceneUI::SetPart(StoryPart& part) {
  part_ = &part;
  talkUI->SetPart(part);
}

void StorySceneUI::SetTestMode(bool testMode) {
  testMode_ = testMode;
  talkUI->SetTestMode(testMode);
}

void StorySceneUI::Play(StoryScene& scene, const StoryScene* nextScene, int firstTalk,
                        StoryTalkUI::EndAction endAction) {
  StopAll();
  scene_ = &scene;
  nextScene_ = nextScene;
  lastTalk_ = nullptr;
  endAction_ = std::move(endAction);
  if (StoryManager* manager = StoryManager::Find()) manager->CurrentScene = scene.id;
  PlayBgm();
  ShowPlace();
  EventManager::Instance().NotifyEvent(EventId::StoryScreenActive, {true});
  EventManager::Instance().NotifyEvent(EventId::StorySkipHidden);
  Start(Begin(firstTalk));
}

engine::Routine StorySceneUI::Begin(int firstTalk) {
  constexpr float kMinDelay = 0.01f, kHalfFade = 0.3f;
  const float delay = scene_->hasCustomFirstTalkDelay ? std::max(scene_->customFirstTalkDelay, kMinDelay)
                      : scene_->Fades()               ? kHalfFade
                                                      : 0;
  if (delay > 0) co_await engine::Seconds(delay);
  talkIndex_ = firstTalk ? std::max(scene_->IndexOf(firstTalk), 0) : 0;
  PlayCurrentTalk();
}

// ---- music

// Fades over to the music of the scene. If it is the same, it just goes on.
void StorySceneUI::PlayBgm() {
  constexpr float kSeconds = 1.2f;
  const bool muted = !testMode_ && SoundExtension::IsSwitchedOff("Music");
  if (muted || bgm->Clip() == scene_->bgm) return;
  std::swap(bgm, oldBgm);
  engine::AudioSource& old = *oldBgm;
  // Ends earlier fades, which would stop the new music if the player skips scenes quickly
  for (engine::AudioSource* source : {bgm.Get(), &old}) engine::Tweens::Kill(*source);
  bgm->Stop();
  engine::Tween(old)
      .Change<&engine::AudioSource::Volume, &engine::AudioSource::SetVolume>(0.0f, kSeconds)
      .OnDone([&old] { old.Stop(); });
  bgm->SetClip(scene_->bgm);
  if (scene_->bgm.empty()) return;
  constexpr float kLoudness = 0.5f;
  bgm->SetLoop(true);
  bgm->SetVolume(0);
  bgm->Play();
  engine::Tween(*bgm).Change<&engine::AudioSource::Volume, &engine::AudioSource::SetVolume>(kLoudness, kSeconds);
}

void StorySceneUI::StopBgm() {
  for (engine::AudioSource* source : {bgm.Get(), oldBgm.Get()}) {
    source->Stop();
    source->SetClip("");
  }
}

// ---- the background

// `side` is -1 for the left, 1 for the right.
StorySceneUI::View StorySceneUI::ViewOf(float side, float closeness, engine::Vec2 pivot, float offsetRatio) const {
  const engine::Vec2 size = background->Object().Place().Size();
  const float scale = 1 / closeness, overhang = (size.x - Object().Place().Width()) / 2;
  const engine::Vec2 at = (engine::Vec2{0.5f, 0.5f} - pivot) * size * (1 - scale);
  return {at - engine::Vec2{side * overhang * offsetRatio, 0}, scale};
}

void StorySceneUI::ShowPlace() {
  background->SetUp(scene_->background);
  StoryUndertake::Furnish(*background, *part_, *scene_);
  background->SetColour(engine::Colour::Parse(scene_->backgroundColor).value_or(engine::kWhite));
  talkUI->SetRoom(*background);
  const float side = scene_->backgroundPosition == StoryScene::Left    ? -1.0f
                     : scene_->backgroundPosition == StoryScene::Right ? 1.0f
                                                                       : 0;
  const View view = ViewOf(side, scene_->backgroundScale, scene_->backgroundPivot, scene_->backgroundOffsetRatio);
  view_.Kill();
  background->Object().Place().SetAnchored(view.at);
  background->Object().Place().SetScale(view.scale);
}

void StorySceneUI::MoveBackground(const StoryTalk& talk) {
  using At = StoryTalk::BackgroundPosition;
  constexpr float kUsual = 0.2f;
  const bool left = talk.backgroundPosition == At::Left ||
                    (talk.backgroundPosition == At::Follow && talk.position == StoryTalk::Left);
  const float side = talk.backgroundPosition == At::Middle ? 0 : left ? -1.0f : 1.0f;
  const View view = ViewOf(side, talk.backgroundScale, talk.backgroundPivot, talk.backgroundOffsetRatio);
  const float seconds = talk.hasCustomBackgroundMoveDuration ? talk.backgroundMoveDuration : kUsual;
  view_.Kill();
  engine::Sequence move(*this);
  move.Wait(talk.backgroundMoveDelay);
  move.Append(engine::Tween(*background).Anchored(view.at, seconds).Ease(engine::Ease::Linear))
      .Join(engine::Tween(*background).Scale(view.scale, seconds).Ease(engine::Ease::Linear));
  view_ = move;
}

// ---- talks

void StorySceneUI::PlayCurrentTalk() {
  const auto count = std::ssize(scene_->talks);
  if (talkIndex_ >= count || scene_->talks[talkIndex_].isPreviewForNewStory) return FinishScene({});
  StoryRecorder::Instance().talk = talkIndex_ + 1;
  StoryTalk& talk = scene_->talks[talkIndex_];
  const bool hasNext = talkIndex_ + 1 < count && !scene_->talks[talkIndex_ + 1].isPreviewForNewStory;
  if (StoryManager* manager = StoryManager::Find()) manager->CurrentTalk = talk.id;
  MoveBackground(talk);
  talkUI->Show(talk, std::exchange(lastTalk_, &talk), hasNext ? scene_->talks[talkIndex_ + 1].id : 0, nextScene_,
               [this](const StorySceneAndTalk& target) { OnTalkEnded(target); });
}

void StorySceneUI::OnTalkEnded(const StorySceneAndTalk& target) {
  if (target.talk && target.scene != scene_->id) return FinishScene(target);
  talkIndex_ = target.talk ? scene_->IndexOf(target.talk) : talkIndex_ + 1;
  PlayCurrentTalk();
}

void StorySceneUI::FinishScene(const StorySceneAndTalk& target) {
  if (const auto endAction = std::exchange(endAction_, nullptr)) endAction(target);
}

}  // namespace game
