#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <type_traits>
#include <utility>

#include "engine/base/run/PerRun.h"

namespace engine {

/// The one way off the main thread and back.
class Worker : public Singleton<Worker> {
 public:
  /// Runs `job` beside the game and calls `done(std::optional<result>)` on the main thread in a later step, with none
  /// if it threw. A job touches nothing but what it was given.
  template <class Job, class Done>
  void Run(Job job, Done done) {
    using Result = std::invoke_result_t<Job&>;
    struct Both : Task {
      Both(Job job, Done done) : job(std::move(job)), done(std::move(done)) {}
      void Work() override { result.emplace(job()); }
      void Finish() override { done(std::move(result)); }
      Job job;
      Done done;
      std::optional<Result> result;
    };
    Start(std::make_unique<Both>(std::move(job), std::move(done)));
  }

  /// Calls `action` on the main thread in a later step. Any thread may ask.
  void Post(std::function<void()> action);

  /// The part of a step in which results and posted actions arrive, in the order in which they were begun.
  void RunPosted();
  /// Waits until no job runs, so that results do not depend on the machine.
  void WaitForOpen();

 private:
  friend class Singleton<Worker>;
  /// Made and ended on the main thread, whatever it holds.
  struct Task {
    virtual ~Task() = default;
    virtual void Work() {}
    virtual void Finish() = 0;
    bool worked = false;
  };
  struct Pool;

  Worker();
  ~Worker();
  void Start(std::unique_ptr<Task> task);

  std::unique_ptr<Pool> pool_;
};

}  // namespace engine
