#pragma once

#include <functional>
#include <string_view>
#include <utility>

#include "game/core/Awaited.h"

namespace game {

/// A function that a lower room needs and a higher room supplies. The higher room assigns it when it registers. Until
/// then, the default given here answers, or an empty result:
///
///     Slot<int()> EnergyMultiple{"EnergyMultiple", [] { return 1; }};
///     BoardHooks::Instance().EnergyMultiple = [this] { return multiple_; };
template <class Signature>
class Slot;

template <class Result, class... A>
class Slot<Result(A...)> {
 public:
  using Function = std::function<Result(A...)>;

  explicit Slot(
      std::string_view name, Function otherwise = [](A...) { return Result(); })
      : name_(name), function_(std::move(otherwise)) {
    awaited->insert(name);
  }
  Slot& operator=(Function function) {
    awaited->erase(name_);
    function_ = std::move(function);
    return *this;
  }

  Result operator()(A... arguments) const { return function_(std::forward<A>(arguments)...); }

 private:
  std::string_view name_;
  Function function_;
};

}  // namespace game
