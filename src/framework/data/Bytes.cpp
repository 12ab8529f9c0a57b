#include "framework/data/Bytes.h"

#include <bit>

#include "framework/Error.h"

namespace framework {

std::string_view ByteReader::Take(size_t count) {
  if (count > bytes_.size() - position_) throw Error("Unable to read beyond the end of the data.");
  const std::string_view taken = bytes_.substr(position_, count);
  position_ += count;
  return taken;
}

int32_t ByteReader::Int32() {
  uint32_t value = 0;
  const std::string_view bytes = Take(4);
  for (int i = 3; i >= 0; --i) value = value << 8 | static_cast<uint8_t>(bytes[i]);
  return static_cast<int32_t>(value);
}

float ByteReader::Float() {
  return std::bit_cast<float>(Int32());
}

int32_t ByteReader::PackedInt() {
  uint32_t value = 0;
  for (int shift = 0; shift < 35; shift += 7) {
    const uint8_t byte = Byte();
    value |= static_cast<uint32_t>(byte & 0x7F) << shift;
    if (byte < 0x80) return static_cast<int32_t>(value);
  }
  throw Error("7 bit encoded int is invalid.");
}

std::string ByteReader::Text() {
  return std::string(Take(static_cast<uint32_t>(PackedInt())));
}

void ByteWriter::Int32(int32_t value) {
  for (int shift = 0; shift < 32; shift += 8) Byte(static_cast<uint8_t>(static_cast<uint32_t>(value) >> shift));
}

void ByteWriter::Float(float value) {
  Int32(std::bit_cast<int32_t>(value));
}

void ByteWriter::PackedInt(int32_t value) {
  uint32_t rest = static_cast<uint32_t>(value);
  for (; rest >= 0x80; rest >>= 7) Byte(static_cast<uint8_t>(rest | 0x80));
  Byte(static_cast<uint8_t>(rest));
}

void ByteWriter::Text(std::string_view text) {
  PackedInt(static_cast<int32_t>(text.size()));
  Add(text);
}

int TextPool::IndexOf(const std::string& text) {
  const auto [found, isNew] = indices_.try_emplace(text, static_cast<int>(texts_.size()));
  if (isNew) texts_.push_back(text);
  return found->second;
}

const std::string& TextPool::At(int index) const {
  if (index < 0 || index >= static_cast<int>(texts_.size())) {
    throw Error("There is no text " + std::to_string(index) + " in this table.");
  }
  return texts_[index];
}

void TextPool::Read(ByteReader& from) {
  std::vector<std::string> texts;
  for (int left = from.PackedInt(); left > 0; --left) texts.push_back(from.Text());
  texts_ = std::move(texts);
}

void TextPool::Write(ByteWriter& to) const {
  to.PackedInt(static_cast<int32_t>(texts_.size()));
  for (const std::string& text : texts_) to.Text(text);
}

}  // namespace framework
