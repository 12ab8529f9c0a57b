#include "engine/base/text/JsonValue.h"

#include <algorithm>

#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"

namespace engine {
namespace {

// Whether JSON can hold the character as it is. Above 0x7F it could be part of invalid UTF-8, so that counts as no.
bool Plain(char c) {
  return static_cast<unsigned char>(c) >= 0x20 && static_cast<unsigned char>(c) < 0x80 && c != '"' && c != '\\';
}

void AppendEscaped(std::string& to, char c) {
  constexpr std::string_view kCharacters = "\"\\\b\f\n\r\t", kEscapes = "\"\\bfnrt";
  const size_t escaped = kCharacters.find(c);
  if (escaped != kCharacters.npos) {
    to += {'\\', kEscapes[escaped]};
  } else if (static_cast<unsigned char>(c) < 0x20) {
    constexpr std::string_view kHex = "0123456789abcdef";
    to.append("\\u00").append({kHex[c >> 4], kHex[c & 15]});
  } else {
    to += c;
  }
}

[[noreturn]] void ThrowType(const char* expected) {
  throw JsonError(std::string("a value is not ") + expected);
}

std::vector<Json>& NoValues() {
  static std::vector<Json> none;
  return none;
}

void Append(std::string& to, const Json& json);

void AppendAll(std::string& to, const Json& json) {
  const auto names = json.items();
  to += json.is_object() ? '{' : '[';
  for (size_t i = 0; i < json.size(); ++i) {
    if (i > 0) to += ',';
    if (json.is_object()) {
      AppendQuoted(to, names[i].first);
      to += ':';
    }
    Append(to, json[i]);
  }
  to += json.is_object() ? '}' : ']';
}

void Append(std::string& to, const Json& json) {
  if (json.is_null()) {
    to += "null";
  } else if (json.is_boolean()) {
    to += json.get<bool>() ? "true" : "false";
  } else if (json.is_string()) {
    AppendQuoted(to, json.text());
  } else if (json.is_number_float()) {
    const size_t before = to.size();
    AppendNumber(to, json.get<double>());
    // Keep it a floating-point number when it is read back.
    if (to.find_first_not_of("-0123456789", before) == to.npos) to += ".0";
  } else if (json.is_number_unsigned()) {
    AppendNumber(to, json.get<uint64_t>());
  } else if (json.is_number()) {
    AppendNumber(to, json.get<int64_t>());
  } else {
    AppendAll(to, json);
  }
}

bool IsPair(const Json& value) {
  return value.is_array() && value.size() == 2 && value[0].is_string();
}

}  // namespace

void AppendQuoted(std::string& text, std::string_view value) {
  text += '"';
  const size_t plain = std::find_if_not(value.begin(), value.end(), Plain) - value.begin();
  text += value.substr(0, plain);
  if (plain < value.size()) {
    // A single invalid character would make the whole saved text unreadable.
    for (const char c : ToUtf8(CodePoints(value.substr(plain)))) AppendEscaped(text, c);
  }
  text += '"';
}

JsonError::JsonError(const std::string& reason, int line, int column)
    : std::runtime_error("line " + ToText(line) + ", column " + ToText(column) + ": " + reason),
      reason(reason),
      line(line),
      column(column) {}

Json::Json(std::nullptr_t) {}
Json::Json(const Json& other) = default;
Json::Json(Json&& other) noexcept = default;
Json& Json::operator=(const Json& other) = default;
Json& Json::operator=(Json&& other) noexcept = default;
Json::~Json() = default;
Json::Json(bool value) : held_(value) {}
Json::Json(std::string value) : held_(std::move(value)) {}
Json::Json(std::string_view value) : held_(std::string(value)) {}
Json::Json(const char* value) : held_(std::string(value)) {}
Json::Json(std::vector<Json> values) : held_(std::move(values)) {}

Json::Json(std::initializer_list<Json> values) {
  if (!std::all_of(values.begin(), values.end(), IsPair)) {
    held_ = std::vector<Json>(values);
    return;
  }
  held_ = Members();
  for (const Json& member : values) (*this)[member[0].text()] = member[1];
}

void Json::Hold(double value) {
  held_ = value;
}

void Json::Hold(int64_t value) {
  held_ = value;
}

void Json::Hold(uint64_t value) {
  held_ = value;
}

void Json::Add(std::string name, Json value) {
  auto& members = std::get<Members>(held_);
  members.names.push_back(std::move(name));
  members.values.push_back(std::move(value));
}

Json Json::array(std::initializer_list<Json> values) {
  Json list;
  list.held_ = std::vector<Json>(values);
  return list;
}

Json Json::object() {
  Json object;
  object.held_ = Members();
  return object;
}

std::string Json::dump() const {
  std::string text;
  Append(text, *this);
  return text;
}

const std::string& Json::text() const {
  if (const auto* text = std::get_if<std::string>(&held_)) return *text;
  ThrowType("a text");
}

bool Json::Boolean() const {
  if (const bool* value = std::get_if<bool>(&held_)) return *value;
  ThrowType("true or false");
}

double Json::Number() const {
  if (const double* number = std::get_if<double>(&held_)) return *number;
  if (const uint64_t* number = std::get_if<uint64_t>(&held_)) return static_cast<double>(*number);
  return static_cast<double>(Integer());
}

int64_t Json::Integer() const {
  if (const int64_t* number = std::get_if<int64_t>(&held_)) return *number;
  if (const uint64_t* number = std::get_if<uint64_t>(&held_)) return static_cast<int64_t>(*number);
  if (const double* number = std::get_if<double>(&held_)) return static_cast<int64_t>(*number);
  ThrowType("a number");
}

std::vector<Json>& Json::Values() {
  if (auto* values = std::get_if<std::vector<Json>>(&held_)) return *values;
  if (auto* members = std::get_if<Members>(&held_)) return members->values;
  return NoValues();
}

const std::vector<Json>& Json::List() const {
  if (!is_array()) ThrowType("a list");
  return Values();
}

void Json::push_back(Json value) {
  if (is_null()) held_ = std::vector<Json>();
  if (!is_array()) ThrowType("a list");
  Values().push_back(std::move(value));
}

const Json& Json::at(size_t index) const {
  if (index >= size()) throw JsonError("a list has no element " + ToText(index));
  return Values()[index];
}

const Json& Json::at(std::string_view name) const {
  const auto member = find(name);
  if (member == end()) throw JsonError("an object has no \"" + std::string(name) + '"');
  return *member;
}

Json& Json::operator[](std::string_view name) {
  if (is_null()) held_ = Members();
  if (!is_object()) ThrowType("an object");
  if (const auto member = find(name); member != end()) return *member;
  Add(std::string(name), nullptr);
  return back();
}

Json::iterator Json::find(std::string_view name) {
  const auto* members = std::get_if<Members>(&held_);
  if (!members) return end();
  return begin() + (std::find(members->names.begin(), members->names.end(), name) - members->names.begin());
}

void Json::erase(std::string_view name) {
  const auto member = find(name);
  if (member == end()) return;
  auto& [names, values] = std::get<Members>(held_);
  names.erase(names.begin() + (member - begin()));
  values.erase(member);
}

void Json::update(const Json& other) {
  for (const auto& [name, value] : other.items()) (*this)[name] = value;
}

std::vector<std::pair<const std::string&, const Json&>> Json::items() const {
  std::vector<std::pair<const std::string&, const Json&>> items;
  const auto* members = std::get_if<Members>(&held_);
  if (!members) return items;
  items.reserve(members->names.size());
  for (size_t i = 0; i < members->names.size(); ++i) items.emplace_back(members->names[i], members->values[i]);
  return items;
}

bool operator==(const Json& a, const Json& b) {
  if (a.is_number() && b.is_number()) {
    return a.is_number_float() || b.is_number_float()
               ? a.Number() == b.Number()
               : a.Integer() == b.Integer() && a.is_number_unsigned() == b.is_number_unsigned();
  }
  if (a.held_.index() != b.held_.index()) return false;
  if (a.is_object()) {
    const auto &left = std::get<Json::Members>(a.held_), &right = std::get<Json::Members>(b.held_);
    return left.names == right.names && left.values == right.values;
  }
  if (a.is_array()) return a.Values() == b.Values();
  return a.is_null() || (a.is_string() ? a.text() == b.text() : a.Boolean() == b.Boolean());
}

}  // namespace engine
