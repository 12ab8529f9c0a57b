#include "engine/base/values/Value.h"

namespace engine {

Value::Value() = default;
Value::Value(const Value& other) = default;
Value::Value(Value&& other) noexcept = default;
Value& Value::operator=(const Value& other) = default;
Value& Value::operator=(Value&& other) noexcept = default;
Value::~Value() = default;
Value::Value(std::string text) : held_(std::move(text)) {}

bool operator==(const Value& a, const Value& b) {
  return a.held_ == b.held_;
}

void Value::Hold(bool value) {
  held_ = value;
}

void Value::Hold(int64_t value) {
  held_ = value;
}

void Value::Hold(double value) {
  held_ = value;
}

void Value::Hold(Shared value) {
  held_ = std::move(value);
}

}  // namespace engine
