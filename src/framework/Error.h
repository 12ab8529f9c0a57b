#pragma once

#include <stdexcept>

namespace framework {

/// The exception that the framework throws. Its texts are fixed, because logs and tests compare them.
class Error : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

}  // namespace framework
