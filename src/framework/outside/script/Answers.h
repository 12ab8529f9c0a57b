#pragma once

#include <functional>
#include <vector>

#include "engine/base/run/PerRun.h"

namespace framework {

/// Delivers the answers of services: always in a later step than the question, and on the main thread.
class Answers : public engine::Singleton<Answers> {
 public:
  /// Delivers an answer after that much real time, but never in the present step.
  void Later(std::function<void()> answer, double seconds = 0);
  /// Delivers all answers that are due. Must be called once a step.
  void DeliverDue();

 private:
  struct Answer {
    std::function<void()> deliver;
    double at;
  };
  std::vector<Answer> waiting_;
};

}  // namespace framework
