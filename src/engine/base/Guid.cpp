#include "engine/base/Guid.h"

#include <random>

namespace engine {

std::string NewGuid() {
  static std::random_device chance;
  std::string id = "xxxxxxxx-xxxx-4xxx-axxx-xxxxxxxxxxxx";
  for (char& digit : id) {
    if (digit == 'x') digit = "0123456789abcdef"[chance() % 16];
  }
  return id;
}

}  // namespace engine
