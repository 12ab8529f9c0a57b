#include "engine/base/run/Worker.h"

#include <algorithm>
#include <chrono>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/base/run/Log.h"

namespace engine {

struct Worker::Pool {
  // Called with the first job, since a game without jobs needs no threads.
  void Open() {
    if (!threads.empty()) return;
    const unsigned count = std::clamp(std::thread::hardware_concurrency(), 1u, 4u);
    for (unsigned i = 0; i < count; ++i) threads.emplace_back([this] { Serve(); });
  }
  ~Pool() {
    {
      const std::lock_guard guard(lock);
      waiting.clear();
      ending = true;
    }
    changed.notify_all();
    for (std::thread& thread : threads) thread.join();
  }

  void Serve() {
    std::unique_lock guard(lock);
    for (;;) {
      changed.wait(guard, [this] { return ending || !waiting.empty(); });
      if (ending) return;
      WorkNext(guard);
    }
  }
  void WorkNext(std::unique_lock<std::mutex>& guard) {
    Task* task = waiting.front();
    waiting.pop_front();
    guard.unlock();
    TryOrLog("a worker's job", [task] { task->Work(); });
    guard.lock();
    task->worked = true;
    changed.notify_all();
  }

  std::mutex lock;
  std::condition_variable changed;
  std::vector<std::unique_ptr<Task>> open;
  std::deque<Task*> waiting;
  bool ending = false;
  std::vector<std::thread> threads;
};

// The log is made first, so that it belongs to the main thread and outlives the jobs.
Worker::Worker() : pool_((Log::Instance(), std::make_unique<Pool>())) {}
Worker::~Worker() = default;

void Worker::Start(std::unique_ptr<Task> task) {
  pool_->Open();
  {
    const std::lock_guard guard(pool_->lock);
    pool_->waiting.push_back(task.get());
    pool_->open.push_back(std::move(task));
  }
  pool_->changed.notify_all();
}

void Worker::Post(std::function<void()> action) {
  struct Posted : Task {
    explicit Posted(std::function<void()> action) : action(std::move(action)) { worked = true; }
    void Finish() override { action(); }
    std::function<void()> action;
  };
  auto task = std::make_unique<Posted>(std::move(action));
  const std::lock_guard guard(pool_->lock);
  pool_->open.push_back(std::move(task));
}

void Worker::RunPosted() {
  std::vector<std::unique_ptr<Task>> worked;
  {
    const std::lock_guard guard(pool_->lock);
    const auto first =
        std::stable_partition(pool_->open.begin(), pool_->open.end(), [](const auto& task) { return !task->worked; });
    std::move(first, pool_->open.end(), std::back_inserter(worked));
    pool_->open.erase(first, pool_->open.end());
  }
  for (const auto& task : worked) TryOrLog("a worker's result", [&] { task->Finish(); });
}

void Worker::WaitUntilIdle() {
  constexpr std::chrono::seconds kLongest(60);
  std::unique_lock guard(pool_->lock);
  while (!pool_->waiting.empty()) pool_->WorkNext(guard);  // this thread has nothing better to do
  const auto idle = [this] {
    return std::all_of(pool_->open.begin(), pool_->open.end(), [](const auto& task) { return task->worked; });
  };
  if (pool_->changed.wait_for(guard, kLongest, idle)) return;
  guard.unlock();
  Log::Error("a background job has taken longer than a minute; the game continues without its result");
}

}  // namespace engine
