/*
 * Checks that the results of jobs arrive on the main thread in the order in which the jobs were
 * given, and that failures and an early end do no harm to the rest. Callbacks run only within
 * RunPosted, so a test hears nothing until it calls Step.
 */
#include <gmock/gmock.h>

#include <stdexcept>
#include <string>
#include <thread>

#include "engine/base/run/Worker.h"

namespace engine {
namespace {

class WorkerTest : public testing::Test {
 protected:
  ~WorkerTest() override { EndRun(); }
  void Step() {
    // Must come first, so that the results are there when RunPosted looks for them.
    worker_.WaitUntilIdle();
    worker_.RunPosted();
  }
  Worker& worker_ = Worker::Instance();
  std::string heard_;
};

TEST_F(WorkerTest, DeliversResultsInOrderOnTheMainThread) {
  const auto main = std::this_thread::get_id();
  for (char name = 'a'; name <= 'z'; ++name) {
    worker_.Run(
        [=] { return name; },
        [=, this](std::optional<char> result) { heard_ += std::this_thread::get_id() == main ? *result : '?'; });
  }
  EXPECT_EQ(heard_, "");
  Step();
  EXPECT_EQ(heard_, "abcdefghijklmnopqrstuvwxyz");
}

TEST_F(WorkerTest, AFailedJobDoesNotStopTheOthers) {
  // A job that throws passes no value to its callback, and a callback that throws doesn't keep the
  // next one from running.
  worker_.Run([]() -> int { throw std::runtime_error("on purpose"); },
              [this](std::optional<int> result) {
                heard_ += result ? "result" : "none";
                throw std::runtime_error("this too");
              });
  worker_.Post([this] {
    heard_ += " posted";
    // Posted during RunPosted, so it waits for the next call.
    worker_.Post([this] { heard_ += " later"; });
  });
  Step();
  EXPECT_EQ(heard_, "none posted");
  Step();
  EXPECT_EQ(heard_, "none posted later");
}

TEST_F(WorkerTest, ShutsDownWithPendingJobs) {
  const auto alive = std::make_shared<int>(1);
  for (int i = 0; i < 100; ++i) worker_.Run([alive] { return *alive; }, [](std::optional<int>) { FAIL(); });
  EndRun();
  // Each job held a copy of the pointer, so a count of 1 shows that they were all destroyed.
  EXPECT_EQ(alive.use_count(), 1);
}

}  // namespace
}  // namespace engine
