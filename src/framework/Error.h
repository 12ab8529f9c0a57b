#pragma once

#include <stdexcept>

namespace framework {

/// What the framework throws. The texts are fixed: logs and tests compare them.
class Error : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

}  // namespace framework
