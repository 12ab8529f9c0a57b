#include "framework/data/Cells.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <stdexcept>
#include <vector>

#include "engine/base/run/DateTime.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "framework/data/Bytes.h"

namespace framework {
namespace {

using engine::Colour, engine::DateTime, engine::Vec2, engine::Vec3;

// ---- binary form

void Read(int& cell, ByteReader& from, const TextPool&) {
  cell = from.PackedInt();
}
void Read(std::string& cell, ByteReader& from, const TextPool& pool) {
  cell = pool.At(from.PackedInt());
}
void Read(bool& cell, ByteReader& from, const TextPool&) {
  cell = from.Byte() != 0;
}
void Read(float& cell, ByteReader& from, const TextPool&) {
  cell = from.Float();
}
void Read(std::vector<int>& cell, ByteReader& from, const TextPool&) {
  cell.clear();
  for (int left = from.Int32(); left > 0; --left) cell.push_back(from.Int32());
}
void Read(Vec2& cell, ByteReader& from, const TextPool&) {
  cell.x = from.Float();
  cell.y = from.Float();
}
void Read(Vec3& cell, ByteReader& from, const TextPool&) {
  cell.x = from.Float();
  cell.y = from.Float();
  cell.z = from.Float();
}
void Read(Colour& cell, ByteReader& from, const TextPool&) {
  for (float* part : {&cell.r, &cell.g, &cell.b, &cell.a}) *part = static_cast<float>(from.Byte()) / 255;
}
void Read(FourFloats& cell, ByteReader& from, const TextPool&) {
  for (float& part : cell) part = from.Float();
}
void Read(DateTime& cell, ByteReader& from, const TextPool&) {
  const auto low = static_cast<uint32_t>(from.Int32());
  cell.ticks = int64_t{from.Int32()} << 32 | low;
}

void Write(const int& cell, ByteWriter& to, TextPool&) {
  to.PackedInt(cell);
}
void Write(const std::string& cell, ByteWriter& to, TextPool& pool) {
  to.PackedInt(pool.IndexOf(cell));
}
void Write(const bool& cell, ByteWriter& to, TextPool&) {
  to.Byte(cell);
}
void Write(const float& cell, ByteWriter& to, TextPool&) {
  to.Float(cell);
}
void Write(const std::vector<int>& cell, ByteWriter& to, TextPool&) {
  to.Int32(static_cast<int32_t>(cell.size()));
  for (const int number : cell) to.Int32(number);
}
void Write(const Vec2& cell, ByteWriter& to, TextPool&) {
  for (const float part : {cell.x, cell.y}) to.Float(part);
}
void Write(const Vec3& cell, ByteWriter& to, TextPool&) {
  for (const float part : {cell.x, cell.y, cell.z}) to.Float(part);
}
void Write(const Colour& cell, ByteWriter& to, TextPool&) {
  for (const float part : {cell.r, cell.g, cell.b, cell.a}) to.Byte(static_cast<uint8_t>(std::lround(part * 255)));
}
void Write(const FourFloats& cell, ByteWriter& to, TextPool&) {
  for (const float part : cell) to.Float(part);
}
void Write(const DateTime& cell, ByteWriter& to, TextPool&) {
  to.Int32(static_cast<int32_t>(cell.ticks));
  to.Int32(static_cast<int32_t>(cell.ticks >> 32));
}

// ---- text form

template <class T, size_t count>
std::array<T, count> ParseParts(std::string_view text) {
  const std::vector<std::string> parts = engine::Split(text, ',');
  if (parts.size() < count) {
    throw std::invalid_argument('"' + std::string(text) + "\" has fewer than " + std::to_string(count) + " parts");
  }
  std::array<T, count> values;
  for (size_t i = 0; i < count; ++i) values[i] = engine::Parse<T>(parts[i]);
  return values;
}

template <class T>
void Parse(T& cell, std::string_view text) {
  cell = engine::Parse<T>(text);
}
void Parse(std::string& cell, std::string_view text) {
  cell = text;
}
void Parse(std::vector<int>& cell, std::string_view text) {
  cell.clear();
  for (const std::string& part : engine::Split(text, ',')) cell.push_back(engine::Parse<int>(part));
}
void Parse(Vec2& cell, std::string_view text) {
  const auto [x, y] = ParseParts<float, 2>(text);
  cell = {x, y};
}
void Parse(Vec3& cell, std::string_view text) {
  const auto [x, y, z] = ParseParts<float, 3>(text);
  cell = {x, y, z};
}
void Parse(Colour& cell, std::string_view text) {
  const auto [r, g, b, a] = ParseParts<uint8_t, 4>(text);
  cell = {static_cast<float>(r) / 255, static_cast<float>(g) / 255, static_cast<float>(b) / 255,
          static_cast<float>(a) / 255};
}
void Parse(FourFloats& cell, std::string_view text) {
  cell = ParseParts<float, 4>(text);
}
void Parse(DateTime& cell, std::string_view text) {
  const std::optional<DateTime> time = DateTime::TryParse(text);
  if (!time) throw std::invalid_argument('"' + std::string(text) + "\" is not a date and time");
  cell = *time;
}

// ---- amounts

bool BelowZero(const std::string& cell) {
  constexpr std::string_view kBetween = ",;|_ ";
  for (size_t i = 0; i + 1 < cell.size(); ++i) {
    const bool begins = i == 0 || kBetween.find(cell[i - 1]) != kBetween.npos;
    if (begins && cell[i] == '-' && cell[i + 1] >= '0' && cell[i + 1] <= '9') return true;
  }
  return false;
}
bool BelowZero(const std::vector<int>& cell) {
  return std::any_of(cell.begin(), cell.end(), [](int number) { return number < 0; });
}
template <class T>
bool BelowZero(const T& cell) {
  if constexpr (std::is_arithmetic_v<T>) return cell < T{};
  return false;
}

template <class T>
constexpr CellKind KindOf(std::string_view name) {
  return {name,
          [](void* cell, ByteReader& from, const TextPool& pool) { Read(*static_cast<T*>(cell), from, pool); },
          [](const void* cell, ByteWriter& to, TextPool& pool) { Write(*static_cast<const T*>(cell), to, pool); },
          [](void* cell, std::string_view text) { Parse(*static_cast<T*>(cell), text); },
          []([[maybe_unused]] const void* cell) {
            if constexpr (std::is_constructible_v<engine::Value, const T&>) {
              return engine::Value(*static_cast<const T*>(cell));
            } else {
              return engine::Value();
            }
          },
          [](const void* cell) { return BelowZero(*static_cast<const T*>(cell)); }};
}

}  // namespace

#define CELL_KIND(type, name)                            \
  template <>                                            \
  const CellKind& CellKindOf<type>() {                   \
    static constexpr CellKind kind = KindOf<type>(name); \
    return kind;                                         \
  }
CELL_KIND(int, "int")
CELL_KIND(std::string, "string")
CELL_KIND(bool, "bool")
CELL_KIND(float, "float")
CELL_KIND(std::vector<int>, "int[]")
CELL_KIND(Vec2, "Vector2")
CELL_KIND(Vec3, "Vector3")
CELL_KIND(Colour, "Color32")
CELL_KIND(FourFloats, "Vector4")
CELL_KIND(DateTime, "DateTime")
#undef CELL_KIND

}  // namespace framework
