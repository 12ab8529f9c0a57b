#include "engine/base/text/Guid.h"

#include <cstdint>
#include <random>

namespace engine {
namespace {

// Seeds a generator once, because asking the system for each id would take a hundred times as long.
std::mt19937 Seeded() {
  std::random_device machine;
  std::seed_seq seed{machine(), machine(), machine(), machine(), machine(), machine(), machine(), machine()};
  return std::mt19937(seed);
}

}  // namespace

std::string NewGuid() {
  thread_local std::mt19937 chance = Seeded();
  std::string id = "xxxxxxxx-xxxx-4xxx-axxx-xxxxxxxxxxxx";
  uint64_t digits = 1;
  for (char& digit : id) {
    if (digit != 'x') continue;
    if (digits == 1) digits = uint64_t{1} << 32 | chance();  // eight digits, and a 1 that marks their end
    digit = "0123456789abcdef"[digits % 16];
    digits /= 16;
  }
  return id;
}

}  // namespace engine
