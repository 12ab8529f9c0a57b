#include <algorithm>
#include <charconv>

#include "engine/base/text/JsonValue.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"

namespace engine {

// Values are read and written recursively, so each level takes room on the stack.
constexpr int kMaxLevels = 100;

// Parses one text from beginning to end.
class JsonParser {
 public:
  JsonParser(std::string_view text, const char* lineName) : text_(text), lineName_(lineName) {
    if (text_.starts_with("\xEF\xBB\xBF")) at_ = 3;
  }

  Json All() {
    Json value = Value();
    SkipSpace();
    if (at_ < text_.size()) Fail("unexpected text after the end");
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
    if (!text_.substr(at_).starts_with(word)) Fail("this is not a valid value");
    at_ += word.size();
    return value;
  }

  void GoDeeper() {
    if (++levels_ > kMaxLevels) Fail("more than " + ToText(kMaxLevels) + " levels of nested lists and objects");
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
    constexpr std::string_view kEscapes = "\"\\/bfnrt", kCharacters = "\"\\/\b\f\n\r\t";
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
    } else if (const size_t place = kEscapes.find(name); place != kEscapes.npos) {
      to += kCharacters[place];
    } else {
      Fail("unknown escape sequence; a backslash itself is written \\\\");
    }
  }

  char32_t CodeUnit() {
    uint32_t unit = 0;
    const char* begin = text_.data() + at_;
    const char* end = begin + std::min<size_t>(4, text_.size() - at_);
    if (end - begin < 4 || std::from_chars(begin, end, unit, 16).ptr != end)
      Fail("four hexadecimal digits must follow \\u");
    at_ += 4;
    return unit;
  }

  // Stricter than std::from_chars: rejects "01", ".5", "1." and "inf".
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
    if (whole == 0) Fail("this is not a valid value");
    if (zero && whole > 1) Fail("a number can't begin with 0");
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

Json Json::parse(std::string_view text, const char* lineName) {
  return JsonParser(text, lineName).All();
}

}  // namespace engine
