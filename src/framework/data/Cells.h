#pragma once

#include <array>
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

/// The type of a column, and how its cells are read and written.
struct CellKind {
  std::string_view name;
  void (*read)(void* cell, ByteReader& from, const TextPool& pool);
  void (*write)(const void* cell, ByteWriter& to, TextPool& pool);
  /// Throws if the text is not a valid value.
  void (*parse)(void* cell, std::string_view text);
  /// Returns the cell as a number, bool or text; empty for other types.
  engine::Value (*value)(const void* cell);
  /// Whether any number in the cell is below zero. In a text, numbers may stand between "," ";" "|" "_" and spaces.
  bool (*belowZero)(const void* cell);
};

/// Four numbers: a vector, a rotation (x, y, z, w), a rectangle (x, y, width, height) or a precise colour (r, g, b, a).
using FourFloats = std::array<float, 4>;

/// Defined for int, std::string, bool, float, std::vector<int>, engine::Vec2, engine::Vec3, engine::Colour, FourFloats
/// and engine::DateTime.
template <class T>
const CellKind& CellKindOf();

}  // namespace framework
