#pragma once

#include <functional>
#include <vector>

#include "engine/base/run/PerRun.h"

namespace framework {

/// What the services answer comes from here: in a later step than the question, on the main thread.
class Answers : public engine::Singleton<Answers> {
 public:
  /// After so much real time, but never in the present step.
  void Later(std::function<void()> answer, double seconds = 0);
  /// Gives those that are due. Once a step.
  void Give();

 private:
  struct Answer {
    std::function<void()> give;
    double at;
  };
  std::vector<Answer> waiting_;
};

}  // namespace framework
