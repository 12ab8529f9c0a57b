#include "game/analytics/health/FPSRecordManager.h"

#include <numeric>

#include "game/analytics/events/LevelEvents.h"
#include "game/analytics/events/StoryEvents.h"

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
  if (type != current_) return;
  if (type == RecordType::Story) TLog::RecordStoryJank(janks_, bigJanks_, recorded_, part);
  if (type == RecordType::Match) TLog::RecordMatchJank(janks_, bigJanks_, recorded_, part);
}

}  // namespace game
