#pragma once

#include <memory>
#include <string>
#include <vector>

#include "framework/FrameworkComponent.h"
#include "framework/flow/StateMachine.h"

namespace framework {

/// The top-level flow of the game. One procedure is active at a time.
class ProcedureComponent : public FrameworkComponent {
 public:
  /// Initialises all procedures at once. `Entrance` is entered in the step after the first-frame hooks of the first
  /// scene.
  template <class Entrance>
  void Begin(std::vector<std::shared_ptr<State>> procedures) {
    Create(std::move(procedures));
    enterFirst_ = [](StateMachine& machine) { machine.ChangeState<Entrance>(); };
  }

  State* Current() const { return machine_ ? machine_->Current() : nullptr; }
  /// The current procedure if it is a T, otherwise nullptr.
  template <class T>
  T* Current() const {
    return dynamic_cast<T*>(Current());
  }
  /// The procedure of that class, whether it is current or not.
  template <class T>
  T* Get() const {
    return machine_ ? machine_->Get<T>() : nullptr;
  }
  /// The class name of the current procedure; "" before the first.
  std::string CurrentName() const;

  void OnFirstFrame() override { sceneReady_ = true; }
  void Update();

 private:
  void Create(std::vector<std::shared_ptr<State>> procedures);

  StateMachine* machine_ = nullptr;
  void (*enterFirst_)(StateMachine&) = nullptr;
  bool sceneReady_ = false;
};

}  // namespace framework
