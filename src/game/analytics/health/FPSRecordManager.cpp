#include "game/analytics/health/FPSRecordManager.h"

#include <numeric>

#include "game/analytics/records/Event.h"
#include "game/analytics/records/EventParts.h"

namespace game {

void FPSRecordManager::StartRecord(RecordType type) {
  current_ = type;
  recorded_ = 0;
  janks_ = bigJanks_ = 0;
}

void FPSRecordManager::OnUpdate(float seconds) {
  constexpr size_t kRecentFrames = 3;
  constexpr float kJank = 0.084f, kBigJank = 0.125f;
  if (latest_.size() == kRecentFrames) {
    const float usual = std::accumulate(latest_.begin(), latest_.end(), 0.0f) / kRecentFrames;
    if (usual > 0 && seconds > 2 * usual) {
      if (seconds >= kBigJank) {
        ++bigJanks_;
      } else if (seconds >= kJank) {
        ++janks_;
      }
    }
    latest_.pop_front();
  }
  latest_.push_back(seconds);
  recorded_ += seconds;
}

void FPSRecordManager::EndRecord(RecordType type, int part) {
  using namespace TLog;
  constexpr Event kStory{"record_story_jank", kOnceLoaded,           Number{"jank"},
                         Number{"big_jank"},  Number{"record_time"}, Number{"part"}};
  constexpr Event kMatch{"record_match_jank", Number{"jank"}, Number{"big_jank"}, Number{"record_time"},
                         Number{"level"}};
  if (type != current_) return;
  if (type == RecordType::Story) kStory(janks_, bigJanks_, recorded_, part);
  if (type == RecordType::Match) kMatch(janks_, bigJanks_, recorded_, part);
}

}  // namespace game
