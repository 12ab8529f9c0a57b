#pragma once

#include <string>
#include <string_view>
#include <type_traits>

#include "engine/base/values/Colour.h"
#include "engine/base/values/Geometry.h"
#include "engine/base/values/Value.h"

namespace framework {

class ByteReader;
class ByteWriter;
class TextPool;

/// What a column holds, and how one cell of it is read and written.
struct CellKind {
  std::string_view name;
  void (*read)(void* cell, ByteReader& from, const TextPool& pool);
  void (*write)(const void* cell, ByteWriter& to, TextPool& pool);
  /// Throws for a text that is no such value.
  void (*parse)(void* cell, std::string_view text);
  /// Numbers, bools and texts; other kinds give none.
  engine::Value (*value)(const void* cell);
  /// Any number of it; in a text those that stand between "," ";" "|" or "_".
  bool (*belowZero)(const void* cell);
};

/// Defined for int, std::string, bool, float, std::vector<int>, engine::Vec2, engine::Vec3 and engine::Colour.
template <class T>
const CellKind& CellKindOf();

}  // namespace framework
