#include "game/story/StoryManager.h"

#include <utility>

#include "engine/scene/World.h"
#include "engine/store/Settings.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/chapter/StoryRecorder.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/core/assets/AssetUtility.h"
#include "game/core/services/EventManager.h"
#include "game/core/testing/TestConfig.h"
#include "game/data/SoundExtension.h"
#include "game/player/saving/ProxyManager.h"
#include "game/story/player/PaidAnswers.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

constexpr auto kLastChapter = "last_chapter_id";
constexpr int kNoChapter = -1;

void ReportChapter(std::string_view action, std::string_view lastChapter = "", std::string_view state = "") {
  const StoryRecorder& recorder = StoryRecorder::Instance();
  TLog::ChapterPlay(recorder.chapterId, recorder.chapterId, recorder.lineId, recorder.lineSeq, recorder.storyId, action,
                    lastChapter, state);
}

}  // namespace

StoryManager* StoryManager::Find() {
  return engine::World::Instance().FindByClass<StoryManager>();
}

void StoryManager::Load(const std::string& path, std::function<void(const framework::AssetRef&)> done) {
  AssetLoadHelper::LoadAssetAsync(AssetUtility::GetAsset(path), std::move(done));
}

void StoryManager::Play(const framework::AssetRef& story, std::function<void()> end) {
  const auto part = story ? story->As<StoryPart>() : nullptr;
  CurrentScene = CurrentTalk = 0;
  if (!part || part->scenes.empty()) return end();
  ReportStart();
  engine::Settings::Instance().SetInt(kLastChapter, StoryRecorder::Instance().chapterId);
  // Stories play their own music.
  SoundExtension::StopMusic();
  if (TestConfig::IsEnableDebug()) TestButton->Object().SetActive(true);
  UIExtension::AddClickListener(*TestButton, [] { UIExtension::OpenUIForm(UIFormType::DebugDialog, {}, true); });
  storyPartUI->Play(*part, [end = std::move(end)] {
    ReportChapter("end");
    PaidAnswers::Clear();
    end();
  });
}

void StoryManager::ReportStart() {
  const int last = realLastChapterId(), now = StoryRecorder::Instance().chapterId;
  if (last == kNoChapter || !ProxyManager::Instance().HasLoaded()) return ReportChapter("start");
  const bool expected = last == now || last == StoryLineManager::Instance().FindPreId(now);
  const bool backwards = StoryLineManager::IndexOfStoryConfig(last) > StoryLineManager::IndexOfStoryConfig(now);
  ReportChapter("start", engine::ToText(last), !expected && backwards ? "error" : "normal");
}

void StoryManager::StopStory() {
  EventManager::Instance().NotifyEvent(EventId::StoryTalkStopped);
}

int StoryManager::realLastChapterId() {
  return engine::Settings::Instance().GetInt(kLastChapter, kNoChapter);
}

}  // namespace game
