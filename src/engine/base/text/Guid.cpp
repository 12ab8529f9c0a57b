#include "engine/base/text/Guid.h"

#include <cstdint>
#include <random>

namespace engine {

std::string NewGuid() {
  static std::random_device chance;
  std::string id = "xxxxxxxx-xxxx-4xxx-axxx-xxxxxxxxxxxx";
  uint64_t digits = 1;
  for (char& digit : id) {
    if (digit != 'x') continue;
    if (digits == 1) digits = uint64_t{1} << 32 | chance();  // eight of them, and a mark where they end
    digit = "0123456789abcdef"[digits % 16];
    digits /= 16;
  }
  return id;
}

}  // namespace engine
