#include "game/analytics/events/StoryEvents.h"

#include "engine/base/run/Clock.h"
#include "engine/base/text/Format.h"
#include "game/analytics/TLog.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/analytics/events/LevelEvents.h"
#include "game/analytics/events/Milestone.h"
#include "game/analytics/install/AttributionManager.h"

namespace game::TLog {
namespace {

// Returns the seconds since the current line of dialogue appeared.
std::string SecondsOfLine() {
  const auto since = engine::ParseOr(Facts::Instance().Get("story.since"), 0.0);
  return engine::Format("{0:F2}", engine::Clock::Instance().RealTime() - since);
}

}  // namespace

void ChapterPlay(int /*chapter*/, int chapterId, int lineId, int lineSeq, std::string_view storyId,
                 std::string_view action, std::string_view lastChapterId, std::string_view state) {
  constexpr Event kRecord{
      "chapter_play",     kOnceLoaded,      kCommon,        Number{"chapter_id"},         Number{"line_id"},
      Number{"line_seq"}, Text{"story_id"}, Text{"action"}, TextIfAny{"last_chapter_id"}, TextIfAny{"state"}};
  if (!IsGameLoaded()) return;
  kRecord(chapterId, lineId, lineSeq, storyId, action, lastChapterId, state);
  Send();
}

void ChapterStep(std::string_view action) {
  constexpr Event kRecord{"chapter_step", kCommon,        kStoryLine,           kStoryId, kScene, kTalk,
                          kOrder,         Text{"action"}, TextIfAny{"duration"}};
  if (!IsGameLoaded()) return;
  kRecord(action, action == "click" ? SecondsOfLine() : "");
  SendKafka("chapter_step_new", AsText(Facts::Instance().Number("chapter_order") + 1));
}

void ChapterPartX() {
  struct Series {
    const char* name;
    int last;
    bool holds;
  };
  if (!IsGameLoaded()) return;
  const int parts = Facts::Instance().Number("story.parts");
  for (const Series& series : {Series{"chapter_part_", 20, true}, Series{"active1_part_", 12, OnFirstDay()},
                               Series{"m2_chapter_part_", 10, !AttributionManager::Instance().FromTT()}}) {
    if (series.holds && parts <= series.last) Milestone(series.name, parts);
  }
}

void TaskFinished(int record, int coinCost, std::string_view taskType, std::string_view unlockTape, int diamondCost,
                  int chooseRecord, std::string_view taskName, int chapter, int chapterOrder, int chooseOrder) {
  constexpr Event kRecord{"task_finished",
                          Number{"record"},
                          Number{"coin_cost"},
                          TextIfAny{"task_type"},
                          TextIfAny{"unlock_tape"},
                          NumberIfPositive{"diamond_cost"},
                          NumberIfPositive{"choose_record"},
                          Number{"choose_order"},
                          Text{"task_name"},
                          Number{"chapter"},
                          Number{"chapter_order"}};
  kRecord(record, coinCost, taskType, unlockTape, diamondCost, chooseRecord, chooseOrder, taskName, chapter,
          chapterOrder);
}

void LevelRecord(int currentLevel, int currentChapter, int duration) {
  constexpr Event kRecord{"level_record", kCommon, Number{"current_level"}, Number{"current_chapter"},
                          Number{"duration"}};
  kRecord(currentLevel, currentChapter, duration);
  SendKafka("level_record", AsText(currentLevel));
}

void NoviceLevel1(std::string_view guideId) {
  constexpr Event kRecord{"novice_level_1", kCommon, Text{"guide_id"}};
  constexpr SdkEvent kSdk{"guide_complete", Text{"guide_id"}};
  kRecord(guideId);
  kSdk(guideId);
}

}  // namespace game::TLog
