#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/base/values/Value.h"

namespace framework {

class StateMachine;

/// A state of a state machine. All states are created with the machine and live as long as it does.
class State : public std::enable_shared_from_this<State> {
 public:
  virtual ~State() = default;

  virtual void OnInit(StateMachine& /*machine*/) {}
  virtual void OnEnter(StateMachine& /*machine*/) {}
  virtual void OnUpdate(StateMachine& /*machine*/, float /*seconds*/, float /*realSeconds*/) {}
  virtual void OnLeave(StateMachine& /*machine*/, bool /*isShutdown*/) {}
  virtual void OnDestroy(StateMachine& /*machine*/) {}

  /// Returns this state as user data for a request, so that it recognises the answer.
  engine::Value AsUserData() { return shared_from_this(); }
};

/// Has one current state at a time, and values that the states leave for each other.
class StateMachine {
 public:
  explicit StateMachine(std::vector<std::shared_ptr<State>> states);
  ~StateMachine();
  StateMachine(const StateMachine&) = delete;
  StateMachine& operator=(const StateMachine&) = delete;

  /// nullptr until the first state is entered.
  State* Current() const { return current_; }
  template <class T>
  T* Get() const {
    for (const auto& state : states_) {
      if (T* found = dynamic_cast<T*>(state.get())) return found;
    }
    return nullptr;
  }
  /// Leaves the current state and enters the other one before it returns.
  template <class T>
  void ChangeState() {
    Enter(Get<T>(), typeid(T));
  }
  void Update(float seconds, float realSeconds);

  // Values by name; a missing one gives 0, false or nullptr
  void SetValue(const std::string& name, engine::Value value) { values_[name] = std::move(value); }
  int GetInt(const std::string& name) const { return Find(name).Get<int>().value_or(0); }
  bool GetBool(const std::string& name) const { return Find(name).Get<bool>().value_or(false); }
  template <class T>
  std::shared_ptr<T> GetObject(const std::string& name) const {
    return Find(name).Object<T>();
  }
  void RemoveValue(const std::string& name) { values_.erase(name); }

 private:
  void Enter(State* next, const std::type_info& wanted);
  const engine::Value& Find(const std::string& name) const;

  std::vector<std::shared_ptr<State>> states_;
  State* current_ = nullptr;
  std::unordered_map<std::string, engine::Value> values_;
};

}  // namespace framework
