#pragma once

#include <memory>
#include <vector>

#include "engine/base/run/PerRun.h"

namespace framework {

/// Keeps objects for reuse. `Clear()` is called on an object when it is given back.
template <class T>
class ReferencePool {
 public:
  static std::unique_ptr<T> Take() {
    if (free_->empty()) return std::make_unique<T>();
    std::unique_ptr<T> taken = std::move(free_->back());
    free_->pop_back();
    return taken;
  }
  static void GiveBack(std::unique_ptr<T> object) {
    object->Clear();
    free_->push_back(std::move(object));
  }

 private:
  inline static engine::PerRun<std::vector<std::unique_ptr<T>>> free_;
};

}  // namespace framework
