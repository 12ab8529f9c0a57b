#pragma once

#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/links/Delegate.h"
#include "engine/base/run/Worker.h"

namespace engine {

/// A value or an error that arrives later. Copies share the same state. Listeners are called in a later step, even if
/// the promise is already settled, and never during one of these calls. Listeners whose owner is gone are skipped.
template <class T>
class Promise {
 public:
  using Answered = Delegate<void(const T&)>;
  using Failed = Delegate<void(const std::string&)>;

  static Promise Rejected(std::string error) {
    Promise promise;
    promise.Reject(std::move(error));
    return promise;
  }

  const Promise& Then(Answered listener) const {
    state_->answered.push_back(std::move(listener));
    CallBack();
    return *this;
  }
  const Promise& Fail(Failed listener) const {
    state_->failed.push_back(std::move(listener));
    CallBack();
    return *this;
  }
  /// Calls `function` only if `owner` still exists.
  template <class F>
  const Promise& Then(Referable& owner, F function) const {
    return Then([owner = Ref<Referable>(owner), function = std::move(function)](const T& value) {
      if (owner) function(value);
    });
  }
  template <class F>
  const Promise& Fail(Referable& owner, F function) const {
    return Fail([owner = Ref<Referable>(owner), function = std::move(function)](const std::string& error) {
      if (owner) function(error);
    });
  }

  /// Settle the promise. Only the first call counts.
  void Resolve(T value) const {
    if (Settled()) return;
    state_->value = std::move(value);
    CallBack();
  }
  void Reject(std::string error) const {
    if (Settled()) return;
    state_->error = std::move(error);
    CallBack();
  }
  bool Settled() const { return state_->value || state_->error; }

 private:
  struct State {
    std::optional<T> value;
    std::optional<std::string> error;
    std::vector<Answered> answered;
    std::vector<Failed> failed;
  };

  void CallBack() const {
    if (state_->value) Post(state_->value, state_->answered);
    if (state_->error) Post(state_->error, state_->failed);
  }
  template <class Settlement, class Listener>
  void Post(const Settlement& settlement, std::vector<Listener>& listeners) const {
    for (Listener& listener : std::exchange(listeners, {})) {
      Worker::Instance().Post([state = state_, &settlement, listener = std::move(listener)] { listener(*settlement); });
    }
  }

  std::shared_ptr<State> state_ = std::make_shared<State>();
};

}  // namespace engine
