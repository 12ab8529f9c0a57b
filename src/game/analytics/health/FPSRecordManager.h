#pragma once

#include <deque>

#include "engine/base/run/PerRun.h"

namespace game {

/// Counts the steps that took much longer than those before them while a story or a level plays.
class FPSRecordManager : public engine::Singleton<FPSRecordManager> {
 public:
  enum class RecordType { None, Story, Match };

  void StartRecord(RecordType type);
  /// Once a step, with its length.
  void OnUpdate(float seconds);
  /// Reports what was counted; `part` is the chapter or the level. Nothing happens for what is not being recorded.
  void EndRecord(RecordType type, int part);

 private:
  RecordType current_ = RecordType::None;
  float recorded_ = 0;
  int janks_ = 0, bigJanks_ = 0;
  std::deque<float> latest_;
};

}  // namespace game
