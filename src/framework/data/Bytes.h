#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace framework {

/// Reads the numbers and texts of binary tables. Throws if the bytes end too early.
class ByteReader {
 public:
  explicit ByteReader(std::string_view bytes) : bytes_(bytes) {}

  size_t Position() const { return position_; }
  bool AtEnd() const { return position_ >= bytes_.size(); }
  std::string_view Take(size_t count);

  uint8_t Byte() { return static_cast<uint8_t>(Take(1)[0]); }
  int32_t Int32();
  float Float();
  /// Takes up one to five bytes, with the lowest seven bits first.
  int32_t PackedInt();
  /// UTF-8, preceded by its length in bytes.
  std::string Text();

 private:
  std::string_view bytes_;
  size_t position_ = 0;
};

/// Writes what ByteReader reads.
class ByteWriter {
 public:
  const std::string& Bytes() const { return bytes_; }
  void Add(std::string_view bytes) { bytes_ += bytes; }

  void Byte(uint8_t value) { bytes_ += static_cast<char>(value); }
  void Int32(int32_t value);
  void Float(float value);
  void PackedInt(int32_t value);
  void Text(std::string_view text);

 private:
  std::string bytes_;
};

/// The texts of a binary table, each stored only once. Cells contain the index of their text.
class TextPool {
 public:
  int IndexOf(const std::string& text);
  const std::string& At(int index) const;
  void Read(ByteReader& from);
  void Write(ByteWriter& to) const;

 private:
  std::vector<std::string> texts_;
  std::unordered_map<std::string, int> indices_;
};

}  // namespace framework
