#include "support/Allocations.h"

#include <cstdlib>
#include <new>

namespace {

int count = 0;

}  // namespace

int Allocations() {
  return count;
}

void* operator new(size_t size) {
  ++count;
  if (void* made = std::malloc(size)) return made;
  throw std::bad_alloc();
}
void* operator new(size_t size, const std::nothrow_t&) noexcept {
  ++count;
  return std::malloc(size);
}
void operator delete(void* gone) noexcept {
  std::free(gone);
}
void operator delete(void* gone, size_t) noexcept {
  std::free(gone);
}
