/*
 * Runs coroutines as routines that belong to a scene object. StartOn() wraps one in a shared
 * RoutineRun, links it to its owner and runs it to its first wait. Each `co_await` then puts the
 * run into one of the lists in Routines or, if it waits for another routine, among that one's
 * waiters. The Run... methods resume what is due, and End() hands the waiters to the ready list. A
 * run that has ended may still be in a list; its empty handle tells the list to skip it.
 */
#include "engine/scene/Routine.h"

#include <cmath>
#include <stdexcept>

#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/scene/Belonging.h"
#include "engine/scene/SceneObject.h"

namespace engine {
namespace {

// Allows for rounding: eleven steps of 1/55 s must count as 0.2 s.
constexpr double kTolerance = 0.0005;
// At 0.02 s a tick this is one second; after a longer stall the remaining ticks are dropped.
constexpr int kMaxFixedSteps = 50;

}  // namespace

// A routine that was started, until it ends.
class RoutineRun final : public Belonging, public std::enable_shared_from_this<RoutineRun> {
 public:
  RoutineRun(Routine routine, const Component* starter) : handle_(routine.Take()), starter_(starter) {
    handle_.promise().run = this;
  }
  ~RoutineRun() override {
    if (handle_) handle_.destroy();
  }

  void Begin(SceneObject& owner) {
    // Link first, because the routine may already need its owner before its first wait, for
    // example to start another routine.
    BelongTo(owner);
    Resume();
  }
  bool Running() const { return handle_ != nullptr; }
  // True if the routine has stopped itself. It then ends at its next wait.
  bool Stopping() const { return stopping_; }
  const Component* Starter() const { return starter_; }

  void Resume() {
    // The routine may drop the last other reference to this run while it is being resumed.
    const std::shared_ptr<RoutineRun> alive = shared_from_this();
    waitsFor_ = nullptr;
    resuming_ = true;
    handle_.resume();
    resuming_ = false;
    if (stopping_) return Stop();
    if (handle_.done()) End();
  }

  void Stop() {
    if (!Running()) return;
    // A coroutine can't be destroyed while it is executing, so only take a note; Resume() calls
    // Stop() again once the coroutine is suspended.
    if (resuming_) {
      stopping_ = true;
      return;
    }
    const std::shared_ptr<RoutineRun> alive = shared_from_this();
    // Clear waitsFor_ before stopping the inner routine. Otherwise its End() would still see this
    // one waiting and put it into the ready list.
    if (const std::shared_ptr<RoutineRun> inner = std::exchange(waitsFor_, nullptr)) inner->Stop();
    End();
  }

  void Pause(const Wait& wait);
  void PauseFor(const std::shared_ptr<RoutineRun>& other) {
    waitsFor_ = other;
    // While it waits for another routine, a run is in none of the lists, so this reference keeps
    // it alive.
    other->waiters_.push_back(shared_from_this());
  }

  bool Due() const {
    const Clock& clock = Clock::Instance();
    // A wait never ends in the frame in which it began, not even Seconds(0).
    if (clock.Frame() <= waitsSince_) return false;
    if (wait_.kind == Wait::Kind::Seconds) return clock.GameTime() >= due_ - kTolerance;
    return wait_.kind != Wait::Kind::Until || Test();
  }

 private:
  bool Test() const {
    try {
      return wait_.test(wait_.tested);
    } catch (const std::exception& thrown) {
      Log::Exception(thrown, "the condition that a routine waits for");
      // A condition that throws counts as not yet met and is tested again later.
      return false;
    }
  }
  void End();

  bool OnOwnerHidden() override { return Leaves(); }
  bool OnStarterStops(const Component& starter) override { return starter_ == &starter && Leaves(); }
  void OnOwnerGone() override { Stop(); }
  bool Leaves() {
    Stop();
    // A routine that is executing now is only marked and stays linked. Returning true for it would
    // make WalkBelongings() start over at the same entry forever.
    return !Running();
  }

  Routine::Handle handle_;
  const Component* starter_;
  Wait wait_{Wait::Kind::NextFrame};
  int64_t waitsSince_ = 0;
  double due_ = 0;
  std::shared_ptr<RoutineRun> waitsFor_;
  std::vector<std::shared_ptr<RoutineRun>> waiters_;
  bool resuming_ = false, stopping_ = false;
};

struct Routines::Lists {
  using List = std::vector<std::shared_ptr<RoutineRun>>;
  List waiting, fixedSteps, endOfFrame;
  // Routines that waited for another one which has ended. They go on before all others.
  List ready;
  // The game time up to which fixed ticks have been counted.
  double fixedTime = 0;

  static void ResumeAll(List& list) {
    // Empty the list first: a routine that waits again goes into the new list and gets its turn in
    // the next call, not in this one.
    const List now = std::exchange(list, {});
    for (const auto& run : now) {
      if (run->Running()) run->Resume();
    }
  }
  void ResumeReady() {
    while (!ready.empty()) ResumeAll(ready);
  }
};

Routines::Routines() : lists_(std::make_unique<Lists>()) {}
Routines::~Routines() = default;

void RoutineRun::Pause(const Wait& wait) {
  const Clock& clock = Clock::Instance();
  wait_ = wait;
  waitsSince_ = clock.Frame();
  due_ = clock.GameTime() + wait.seconds;
  Routines::Lists& lists = *Routines::Instance().lists_;
  auto& list = wait.kind == Wait::Kind::FixedStep    ? lists.fixedSteps
               : wait.kind == Wait::Kind::EndOfFrame ? lists.endOfFrame
                                                     : lists.waiting;
  list.push_back(shared_from_this());
}

void RoutineRun::End() {
  Leave();
  // The handle is cleared before the frame is destroyed, so destructors of the routine's variables
  // already find it ended and can't end it twice.
  std::exchange(handle_, nullptr).destroy();
  auto& ready = Routines::Instance().lists_->ready;
  for (std::shared_ptr<RoutineRun>& waiter : waiters_) {
    // Waiters that were stopped have cleared waitsFor_ and are left out. The others are only
    // queued here, not resumed from within End().
    if (waiter->waitsFor_.get() == this) ready.push_back(std::move(waiter));
  }
  waiters_.clear();
}

// ---- a step

void Routines::RunFixedSteps() {
  const double time = Clock::Instance().GameTime();
  int rounds = static_cast<int>(std::floor((time - lists_->fixedTime + kTolerance) / Clock::kFixedStep));
  // From 1.00 to 1.05 there are two ticks, and the time becomes 1.04, so the remaining 0.01 counts
  // towards the next one. Beyond the limit it jumps to the present. Ticks for which nobody waits
  // are counted too, so they don't pile up.
  lists_->fixedTime = rounds > kMaxFixedSteps ? time : lists_->fixedTime + rounds * Clock::kFixedStep;
  for (rounds = std::min(rounds, kMaxFixedSteps); rounds > 0 && !lists_->fixedSteps.empty(); --rounds) {
    Lists::ResumeAll(lists_->fixedSteps);
  }
}

void Routines::RunWaiting() {
  lists_->ResumeReady();
  auto& waiting = lists_->waiting;
  // Resumed routines may append new waits and make the vector reallocate. So the loop stops at the
  // old count, uses indices, and moves each run out before resuming it.
  const size_t count = waiting.size();
  size_t kept = 0;
  for (size_t i = 0; i < count; ++i) {
    std::shared_ptr<RoutineRun> run = std::move(waiting[i]);
    if (!run->Running()) continue;
    if (run->Due()) {
      run->Resume();
      lists_->ResumeReady();
    } else {
      waiting[kept++] = std::move(run);
    }
  }
  // Removes the gap between the kept runs and the new ones. If two of five were resumed and both
  // wait again, entries 3 and 4 go, and the new ones follow the three kept.
  waiting.erase(waiting.begin() + static_cast<ptrdiff_t>(kept), waiting.begin() + static_cast<ptrdiff_t>(count));
}

void Routines::RunEndOfFrame() {
  if (!lists_->endOfFrame.empty()) Lists::ResumeAll(lists_->endOfFrame);
}

// ---- handles and the coroutine's side

bool RoutineHandle::Running() const {
  return run_ && run_->Running();
}

void RoutineHandle::Stop() {
  if (run_) run_->Stop();
}

RoutineHandle StartOn(SceneObject& owner, const Component* starter, Routine routine) {
  if (!owner.ActiveInTree()) {
    Log::Error("Can't start a routine on the inactive object " + owner.Path() + ".");
    // The coroutine never ran; the parameter `routine` frees it.
    return nullptr;
  }
  auto run = std::make_shared<RoutineRun>(std::move(routine), starter);
  run->Begin(owner);
  return RoutineHandle(run);
}

void Routine::promise_type::unhandled_exception() {
  const std::string place = run->Owner() ? "a routine of " + run->Owner()->Path() : "a routine";
  try {
    // Rethrown only to find out its type. Nothing leaves this method, so the routine ends as if it
    // had returned, and its waiters go on.
    throw;
  } catch (const std::exception& thrown) {
    Log::Exception(thrown, place);
  } catch (...) {
    Log::Exception(std::runtime_error("something that is not a std::exception"), place);
  }
}

void Routine::promise_type::Pause::await_suspend(Handle) const {
  run_->Pause(wait_);
}

bool Routine::promise_type::PauseFor::await_ready() const noexcept {
  // A routine that has stopped itself must suspend here even if there is nothing to wait for, so
  // that Resume() can end it.
  return !run_->Stopping() && (!other_ || !other_->Running());
}

void Routine::promise_type::PauseFor::await_suspend(Handle) const {
  if (other_ && other_->Running()) run_->PauseFor(other_);
}

Routine::promise_type::PauseFor Routine::promise_type::await_transform(Routine&& other) {
  SceneObject* owner = run->Owner();
  // The other routine runs to its first wait right here. If it ends without waiting, this one goes
  // on without a pause.
  return PauseFor(run, owner ? StartOn(*owner, run->Starter(), std::move(other)).run_ : nullptr);
}

}  // namespace engine
