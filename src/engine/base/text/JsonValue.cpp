#include "engine/base/text/JsonValue.h"

#include <algorithm>
#include <charconv>

#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"

namespace engine {
namespace {

/// Characters that JSON can't hold as they are; and, above 0x7F, those that may be broken.
bool Plain(char c) {
  return static_cast<unsigned char>(c) >= 0x20 && static_cast<unsigned char>(c) < 0x80 && c != '"' && c != '\\';
}

void AppendEscaped(std::string& to, char c) {
  constexpr std::string_view kNamed = "\"\\\b\f\n\r\t", kNames = "\"\\bfnrt";
  const size_t named = kNamed.find(c);
  if (named != kNamed.npos) {
    to += {'\\', kNames[named]};
  } else if (static_cast<unsigned char>(c) < 0x20) {
    constexpr std::string_view kHex = "0123456789abcdef";
    to.append("\\u00").append({kHex[c >> 4], kHex[c & 15]});
  } else {
    to += c;
  }
}

/// Whoever reads or writes a value does so level by level, which takes room on the stack.
constexpr int kMostLevels = 100;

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
    // So that it reads back as what it is.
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
    // One broken letter would make all of the saved text unreadable.
    for (const char c : ToUtf8(CodePoints(value.substr(plain)))) AppendEscaped(text, c);
  }
  text += '"';
}

JsonError::JsonError(const std::string& reason, int line, int column)
    : std::runtime_error("line " + ToText(line) + ", column " + ToText(column) + ": " + reason),
      reason(reason),
      line(line),
      column(column) {}

/// Reads a text from its first letter to its last.
class JsonParser {
 public:
  JsonParser(std::string_view text, const char* lineName) : text_(text), lineName_(lineName) {
    if (text_.starts_with("\xEF\xBB\xBF")) at_ = 3;
  }

  Json All() {
    Json value = Value();
    SkipSpace();
    if (at_ < text_.size()) Fail("something follows its end");
    return value;
  }

 private:
  [[noreturn]] void Fail(const std::string& what) const {
    const std::string_view before = text_.substr(0, at_);
    const size_t line = before.rfind('\n');
    const auto column = static_cast<int>(line == before.npos ? at_ + 1 : at_ - line);
    throw JsonError(what, LineOf(at_), column);
  }
  int LineOf(size_t place) const {
    return 1 + static_cast<int>(std::count(text_.begin(), text_.begin() + std::min(place, text_.size()), '\n'));
  }

  char Next() const { return at_ < text_.size() ? text_[at_] : '\0'; }
  void SkipSpace() {
    while (Next() == ' ' || Next() == '\n' || Next() == '\t' || Next() == '\r') ++at_;
  }
  bool Takes(char c) {
    SkipSpace();
    if (Next() != c || at_ == text_.size()) return false;
    ++at_;
    return true;
  }
  void Expect(char c) {
    if (!Takes(c)) Fail(std::string("\"") + c + "\" is missing");
  }

  Json Value() {
    SkipSpace();
    switch (Next()) {
      case '{':
        return Object();
      case '[':
        return List();
      case '"':
        return Text();
      case 't':
        return Word("true", true);
      case 'f':
        return Word("false", false);
      case 'n':
        return Word("null", nullptr);
      default:
        return Number();
    }
  }

  Json Word(std::string_view word, Json value) {
    if (!text_.substr(at_).starts_with(word)) Fail("this is no value");
    at_ += word.size();
    return value;
  }

  void GoDeeper() {
    if (++levels_ > kMostLevels) Fail("more than " + ToText(kMostLevels) + " lists and objects inside each other");
  }

  Json List() {
    GoDeeper();
    std::vector<Json> values;
    Expect('[');
    if (!Takes(']')) {
      do {
        values.push_back(Value());
      } while (Takes(','));
      Expect(']');
    }
    --levels_;
    Json list;
    list.held_ = std::move(values);
    return list;
  }

  Json Object() {
    GoDeeper();
    const size_t begin = at_;
    Json object = Json::object();
    Expect('{');
    if (!Takes('}')) {
      do {
        SkipSpace();
        if (Next() != '"') Fail("a name in quotes is missing");
        std::string name = Text();
        Expect(':');
        Json value = Value();
        if (const auto same = object.find(name); same != object.end()) {
          *same = std::move(value);
          continue;
        }
        object.Add(std::move(name), std::move(value));
      } while (Takes(','));
      Expect('}');
    }
    --levels_;
    if (lineName_) object[lineName_] = LineOf(begin);
    return object;
  }

  std::string Text() {
    std::string text;
    ++at_;
    while (true) {
      const size_t end = text_.find_first_of("\"\\", at_);
      const std::string_view plain = text_.substr(at_, end - at_);
      const auto control = std::find_if(plain.begin(), plain.end(), [](unsigned char c) { return c < 0x20; });
      if (control != plain.end()) at_ += control - plain.begin();
      if (control != plain.end()) Fail("a quote is missing, or a line break in a text is not written as \\n");
      if (end == text_.npos) {
        at_ = text_.size();
        Fail("a quote is missing");
      }
      text += plain;
      at_ = end + 1;
      if (text_[end] == '"') return text;
      Escaped(text);
    }
  }

  void Escaped(std::string& to) {
    constexpr std::string_view kNames = "\"\\/bfnrt", kMeant = "\"\\/\b\f\n\r\t";
    const char name = Next();
    ++at_;
    if (name == 'u') {
      char32_t letter = CodeUnit();
      const bool first = letter >= 0xD800 && letter < 0xDC00;
      if (first && text_.substr(at_).starts_with("\\u")) {
        at_ += 2;
        const char32_t second = CodeUnit();
        letter = second >= 0xDC00 && second < 0xE000 ? 0x10000 + ((letter - 0xD800) << 10) + (second - 0xDC00) : 0xFFFD;
      } else if (first || (letter >= 0xDC00 && letter < 0xE000)) {
        letter = 0xFFFD;
      }
      to += ToUtf8({&letter, 1});
    } else if (const size_t place = kNames.find(name); place != kNames.npos) {
      to += kMeant[place];
    } else {
      Fail("a backslash before what needs none");
    }
  }

  char32_t CodeUnit() {
    uint32_t unit = 0;
    const char* begin = text_.data() + at_;
    const char* end = begin + std::min<size_t>(4, text_.size() - at_);
    if (end - begin < 4 || std::from_chars(begin, end, unit, 16).ptr != end) Fail("four digits must follow \\u");
    at_ += 4;
    return unit;
  }

  /// Stricter than from_chars: no "01", ".5", "1.", "inf".
  Json Number() {
    const size_t begin = at_;
    const auto digits = [this] {
      const size_t first = at_;
      while (Next() >= '0' && Next() <= '9') ++at_;
      return at_ - first;
    };
    if (Next() == '-') ++at_;
    const bool zero = Next() == '0';
    const size_t whole = digits();
    bool fraction = false;
    if (whole == 0) Fail("this is no value");
    if (zero && whole > 1) Fail("a number begins with 0");
    if (Next() == '.') {
      ++at_;
      fraction = true;
      if (digits() == 0) Fail("a digit must follow the point");
    }
    if (Next() == 'e' || Next() == 'E') {
      ++at_;
      fraction = true;
      if (Next() == '+' || Next() == '-') ++at_;
      if (digits() == 0) Fail("a digit must follow the exponent");
    }
    const std::string_view text = text_.substr(begin, at_ - begin);
    if (!fraction) {
      if (const auto number = TryParse<int64_t>(text)) return *number;
      if (const auto number = TryParse<uint64_t>(text)) return *number;
    }
    double number = 0;
    if (std::from_chars(text.data(), text.data() + text.size(), number).ec != std::errc()) {
      Fail("a number is too large or too small");
    }
    return number;
  }

  std::string_view text_;
  const char* lineName_;
  size_t at_ = 0;
  int levels_ = 0;
};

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

Json Json::parse(std::string_view text, const char* lineName) {
  return JsonParser(text, lineName).All();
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

bool Json::Truth() const {
  if (const bool* truth = std::get_if<bool>(&held_)) return *truth;
  ThrowType("true or false");
}

double Json::Number() const {
  if (const double* number = std::get_if<double>(&held_)) return *number;
  if (const uint64_t* number = std::get_if<uint64_t>(&held_)) return static_cast<double>(*number);
  return static_cast<double>(Whole());
}

int64_t Json::Whole() const {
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

const Json& Json::at(size_t place) const {
  if (place >= size()) throw JsonError("a list has no place " + ToText(place));
  return Values()[place];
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
               : a.Whole() == b.Whole() && a.is_number_unsigned() == b.is_number_unsigned();
  }
  if (a.held_.index() != b.held_.index()) return false;
  if (a.is_object()) {
    const auto &left = std::get<Json::Members>(a.held_), &right = std::get<Json::Members>(b.held_);
    return left.names == right.names && left.values == right.values;
  }
  if (a.is_array()) return a.Values() == b.Values();
  return a.is_null() || (a.is_string() ? a.text() == b.text() : a.Truth() == b.Truth());
}

}  // namespace engine
