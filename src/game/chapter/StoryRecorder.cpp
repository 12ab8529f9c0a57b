#include "game/chapter/StoryRecorder.h"

#include "game/analytics/records/Facts.h"
#include "game/core/net/NetManager.h"

namespace game {
namespace {

struct ChapaterIDKafkaData {
  FIELDS((std::string, event_name), (std::string, event_value), (std::string, chapter_id))
};

}  // namespace

void StoryRecorder::ProvideFacts() {
  Facts& facts = Facts::Instance();
  facts.Provide("story.chapter_id", [this] { return chapterId; });
  facts.Provide("story.parts", [this] { return chapterSequence; });
  facts.Provide("story.line_id", [this] { return lineId; });
  facts.Provide("story.line_seq", [this] { return lineSeq; });
  facts.Provide("story.story_id", [this] { return storyId; });
  facts.Provide("story.scene", [this] { return scene; });
  facts.Provide("story.talk", [this] { return talk; });
  facts.Provide("story.order", [this] { return order; });
  facts.Provide("story.since", [this] { return talkStartTime; });
}

void StoryRecorder::SendChapterID(std::string_view eventName, std::string_view eventValue, std::string_view chapterId) {
  const ChapaterIDKafkaData event{std::string(eventName), std::string(eventValue), std::string(chapterId)};
  NetManager::Instance().PostWD<engine::Json>("/a/vx/open/send_kafka", event, {.times = 2, .seconds = 2});
}

}  // namespace game
