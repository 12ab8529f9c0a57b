#pragma once

#include <coroutine>
#include <functional>
#include <memory>
#include <type_traits>
#include <utility>

#include "engine/base/run/PerRun.h"

namespace engine {

class Component;
class SceneObject;
class RoutineRun;

/// Something that takes time, written as a coroutine:
///
///     Routine Flash() {
///       co_await Seconds(0.3f);
///       co_await Other();
///     }
///
/// Never create something that owns memory inside a `co_await` expression: name it on the line before. A lambda with
/// captures must not be a coroutine.
class [[nodiscard]] Routine {
 public:
  struct promise_type;
  using Handle = std::coroutine_handle<promise_type>;

  Routine(Routine&& other) noexcept : handle_(std::exchange(other.handle_, nullptr)) {}
  Routine& operator=(Routine&&) = delete;
  ~Routine() {
    if (handle_) handle_.destroy();
  }

 private:
  friend class RoutineRun;
  explicit Routine(Handle handle) : handle_(handle) {}
  Handle Take() { return std::exchange(handle_, nullptr); }

  Handle handle_;
};

/// Refers to a routine that was started. It stays set until it is cleared, even after the routine has ended; see
/// Running().
class RoutineHandle {
 public:
  RoutineHandle() = default;
  RoutineHandle(std::nullptr_t) {}
  explicit RoutineHandle(std::shared_ptr<RoutineRun> run) : run_(std::move(run)) {}

  explicit operator bool() const { return run_ != nullptr; }
  bool Running() const;
  /// Ends the routine at once, together with any routine it waits for. Routines that wait for this one go on. A routine
  /// that stops itself runs on to its next wait.
  void Stop();

 private:
  friend struct Routine::promise_type;
  friend class RoutineRun;
  std::shared_ptr<RoutineRun> run_;
};

/// What a routine waits for.
struct Wait {
  enum class Kind { NextFrame, Seconds, Until, FixedStep, EndOfFrame };
  explicit Wait(Kind kind, double seconds = 0) : kind(kind), seconds(seconds) {}

  Kind kind;
  double seconds;
  bool (*test)(void*) = nullptr;
  void* tested = nullptr;
};

inline Wait NextFrame() {
  return Wait(Wait::Kind::NextFrame);
}
/// Waits for seconds of game time, but at least until the next frame.
inline Wait Seconds(double seconds) {
  return Wait(Wait::Kind::Seconds, seconds);
}
/// Waits for the next tick of a fixed clock, which ticks every 0.02 s.
inline Wait FixedStep() {
  return Wait(Wait::Kind::FixedStep);
}
inline Wait EndOfFrame() {
  return Wait(Wait::Kind::EndOfFrame);
}

/// Waits until `test` returns true. It is called once per frame, beginning with the next one.
template <class F>
class UntilWait : public Wait {
 public:
  explicit UntilWait(F test) : Wait(Kind::Until), test_(std::forward<F>(test)) {}
  Wait Bound() {
    Wait bound = *this;
    bound.test = [](void* self) { return bool(static_cast<UntilWait*>(self)->test_()); };
    bound.tested = this;
    return bound;
  }

 private:
  F test_;
};
template <class F>
auto Until(F&& test) {
  static_assert(std::is_lvalue_reference_v<F> || std::is_trivially_destructible_v<std::decay_t<F>>,
                "a condition that owns memory must be stored in a variable first");
  return UntilWait<F>(std::forward<F>(test));
}

/// Starts a routine on an object; see Component::Start.
RoutineHandle StartOn(SceneObject& owner, const Component* starter, Routine routine);

/// Resumes waiting routines, in the order in which they began to wait.
class Routines : public Singleton<Routines> {
 public:
  void RunFixedSteps();
  void RunWaiting();
  void RunEndOfFrame();

 private:
  friend class Singleton<Routines>;
  friend class RoutineRun;
  Routines();
  ~Routines();

  struct Lists;
  std::unique_ptr<Lists> lists_;
};

struct Routine::promise_type {
  Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
  std::suspend_always initial_suspend() noexcept { return {}; }
  std::suspend_always final_suspend() noexcept { return {}; }
  void return_void() {}
  void unhandled_exception();

  class Pause {
   public:
    Pause(RoutineRun* run, Wait wait) : run_(run), wait_(wait) {}
    bool await_ready() const noexcept { return false; }
    void await_suspend(Handle) const;
    void await_resume() const noexcept {}

   private:
    RoutineRun* run_;
    Wait wait_;
  };
  class PauseFor {
   public:
    PauseFor(RoutineRun* run, std::shared_ptr<RoutineRun> other) : run_(run), other_(std::move(other)) {}
    bool await_ready() const noexcept;
    void await_suspend(Handle) const;
    void await_resume() const noexcept {}

   private:
    RoutineRun* run_;
    std::shared_ptr<RoutineRun> other_;
  };
  template <class F>
  class PauseUntil {
   public:
    PauseUntil(RoutineRun* run, UntilWait<F> wait) : run_(run), wait_(std::move(wait)) {}
    bool await_ready() const noexcept { return false; }
    void await_suspend(Handle handle) { Pause(run_, wait_.Bound()).await_suspend(handle); }
    void await_resume() const noexcept {}

   private:
    RoutineRun* run_;
    UntilWait<F> wait_;
  };

  Pause await_transform(Wait wait) { return Pause(run, wait); }
  template <class F>
  PauseUntil<F> await_transform(UntilWait<F> wait) {
    return PauseUntil<F>(run, std::move(wait));
  }
  PauseFor await_transform(const RoutineHandle& other) { return PauseFor(run, other.run_); }
  /// Starts another routine on the same object and waits for it.
  PauseFor await_transform(Routine&& other);

  RoutineRun* run = nullptr;
};

}  // namespace engine
