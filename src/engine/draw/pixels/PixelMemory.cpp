/*
 * Recycles one large block of memory between pictures. Freed blocks go into `spare`, and the next
 * large request takes the block out if it is big enough. Each change is an atomic exchange, so two
 * threads never get the same block.
 */
#include "engine/draw/pixels/PixelMemory.h"

#include <atomic>
#include <new>
#include <utility>

#include "engine/draw/pixels/Bitmap.h"

namespace engine {
namespace {

constexpr size_t kLarge = 1 << 18;

// Stands in memory before the pixels of a large picture.
struct alignas(64) Block {
  // How many pixels fit, which can be more than the present picture has.
  size_t count;
};

std::atomic<Block*> spare = nullptr;

void Free(Block* block) {
  ::operator delete(block, std::align_val_t(alignof(Block)));
}

}  // namespace

Pixel* PixelMemory::allocate(size_t count) {
  if (count < kLarge) return static_cast<Pixel*>(::operator new(count * sizeof(Pixel)));
  Block* block = spare.exchange(nullptr);
  if (!block || block->count < count) {
    Free(block);
    block = new (::operator new(sizeof(Block) + count * sizeof(Pixel), std::align_val_t(alignof(Block)))) Block{count};
  }
  return reinterpret_cast<Pixel*>(block + 1);
}

void PixelMemory::deallocate(Pixel* pixels, size_t count) {
  // The count must be the one given to allocate, as it alone tells whether a head precedes the
  // pixels.
  if (count < kLarge) return ::operator delete(pixels);
  Free(spare.exchange(reinterpret_cast<Block*>(pixels) - 1));
}

void PixelMemory::Tidy() {
  Free(spare.exchange(nullptr));
}

}  // namespace engine
