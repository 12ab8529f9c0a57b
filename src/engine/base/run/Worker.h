#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <type_traits>
#include <utility>

#include "engine/base/run/PerRun.h"

namespace engine {

/// Runs jobs on other threads and brings their results back to the main thread.
class Worker : public Singleton<Worker> {
 public:
  /// Runs `job` on another thread and then, in a later step, calls `done(std::optional<result>)` on the main thread.
  /// The result is empty if the job threw an exception. A job must use nothing but what was passed to it.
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

  /// Calls `action` on the main thread in a later step. Can be called from any thread.
  void Post(std::function<void()> action);

  /// Delivers results and posted actions in the order in which they were started. Called once per step.
  void RunPosted();
  /// Waits until all jobs have finished, so that results don't depend on the speed of the machine.
  void WaitUntilIdle();

 private:
  friend class Singleton<Worker>;
  /// Destroyed on the main thread, together with everything it holds.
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
