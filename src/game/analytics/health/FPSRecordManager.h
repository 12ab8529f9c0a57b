#pragma once

#include <deque>

#include "engine/base/run/PerRun.h"

namespace game {

/// Counts janks while a story or a level plays: frames that took much longer than the ones before.
class FPSRecordManager : public engine::Singleton<FPSRecordManager> {
 public:
  enum class RecordType { None, Story, Match };

  void StartRecord(RecordType type);
  /// Call it every frame with the length of the frame.
  void OnUpdate(float seconds);
  /// Reports the counts for `part`, which is the chapter or the level. Does nothing if `type` is not being recorded.
  void EndRecord(RecordType type, int part);

 private:
  RecordType current_ = RecordType::None;
  float recorded_ = 0;
  int janks_ = 0, bigJanks_ = 0;
  std::deque<float> latest_;
};

}  // namespace game
