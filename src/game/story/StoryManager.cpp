#include "game/story/StoryManager.h"

#include <algorithm>
#include <utility>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/values/Contains.h"
#include "engine/scene/World.h"
#include "engine/store/Settings.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/chapter/StoryRecorder.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/core/assets/AssetUtility.h"
#include "game/core/services/EventManager.h"
#include "game/core/testing/TestConfig.h"
#include "game/data/SoundExtension.h"
#include "game/player/profile/UserProxy.h"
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

void StoryManager::Play(const framework::AssetRef& story, bool testMode, std::function<void()> end) {
  const auto part = story ? story->As<StoryPart>() : nullptr;
  CurrentScene = CurrentTalk = 0;
  if (!end) end = [] {};
  if (!part || part->scenes.empty()) return end();
  ReportStart();
  engine::Settings::Instance().SetInt(kLastChapter, StoryRecorder::Instance().chapterId);
  // Stories play their own music.
  SoundExtension::StopMusic();
  if (TestConfig::IsEnableDebug()) TestButton->Object().SetActive(true);
  UIExtension::AddClickListener(*TestButton, [] { UIExtension::OpenUIForm(UIFormType::DebugDialog, {}, true); });
  StoryPartUI_->Play(*part, testMode, [end = std::move(end)] {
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

bool StoryManager::IsBelongIndex(int index, int partId) {
  const int place = StoryLineManager::IndexOfStoryConfig(partId);
  return place >= 0 && place < index;
}

int StoryManager::GetPreChapterId(int partId, const std::vector<int>& chapterList) {
  const std::vector<int>& line = User().Model().StoryLineConfig;
  const int place = StoryLineManager::IndexOfStoryConfig(partId);
  if (place <= 0) {
    engine::Log::Error(engine::Format("PartId:{0} 不存在前置章节", partId));
    return partId;
  }
  for (int before = place - 1; before >= std::max(place - 2, 0); --before) {
    if (engine::Contains(chapterList, line[before])) return line[before];
  }
  engine::Log::Error(engine::Format("PartId:{0} 在当前角色下 不存在前置章节", partId));
  return line[place - 1];
}

bool StoryManager::IsInCurrTalk(int sceneIndex, int talkIndex) const {
  const int scene = StoryPartUI_->CurrSceneIndex(), talk = StoryPartUI_->CurrTalkIndex();
  engine::Log::Error(engine::Format("StoryManager:IsInCurrTalk:主线剧情Id{0},当前场景Id{1},当前对话Id{2}",
                                    User().Model().ChapterID, scene, talk));
  return sceneIndex == scene && talkIndex == talk;
}

int StoryManager::realLastChapterId() {
  return engine::Settings::Instance().GetInt(kLastChapter, kNoChapter);
}

}  // namespace game
