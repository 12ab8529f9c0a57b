#pragma once

#include <algorithm>
#include <iterator>

namespace engine {

/// Whether one of the list's elements equals `value`.
template <class List, class T>
bool Contains(const List& list, const T& value) {
  return std::find(std::begin(list), std::end(list), value) != std::end(list);
}

}  // namespace engine
