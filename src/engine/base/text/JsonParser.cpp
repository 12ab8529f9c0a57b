#include <algorithm>
#include <iterator>
#include <nlohmann/json.hpp>

#include "engine/base/text/JsonValue.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"

namespace engine {

// Values are read and written recursively, so each level takes room on the stack.
constexpr int kMaxLevels = 100;

// Makes a value of what the library finds in a text.
class JsonParser {
 public:
  JsonParser(std::string_view text, const char* lineName) : text_(text), lineName_(lineName) {}

  Json All() {
    nlohmann::json::sax_parse(Letter{text_.data(), this}, Letter{text_.data() + text_.size(), this}, this);
    return std::move(all_);
  }

  // The library calls these by their names, and stops if one returns false.

  bool null() { return Add(nullptr); }
  bool boolean(bool value) { return Add(value); }
  bool number_integer(int64_t value) { return Add(value); }
  bool number_unsigned(uint64_t value) { return std::in_range<int64_t>(value) ? Add(int64_t(value)) : Add(value); }
  bool number_float(double value, const std::string&) { return Add(value); }
  bool string(std::string& value) { return Add(std::move(value)); }
  bool binary(const std::vector<uint8_t>&) { return false; }  // only in other formats
  bool start_array(size_t) { return Open(Json::array()); }
  bool end_array() { return Close(); }
  bool start_object(size_t) { return Open(Json::object()); }
  bool key(std::string& name) {
    place_ = &(*open_.back().value)[name];
    return true;
  }
  bool end_object() {
    if (lineName_) (*open_.back().value)[lineName_] = open_.back().line;
    return Close();
  }

  // The library's own message quotes the text, which may be secret, and its words change from version to version.
  bool parse_error(size_t position, const std::string&, const nlohmann::json::exception& error) {
    constexpr int kNumberOverflow = 406;
    constexpr std::string_view kMarks = "{}[]:,";
    if (error.id == kNumberOverflow) Fail(position, "a number is too large");
    if (position > text_.size()) Fail(position, "syntax error: the end is missing");
    const char last = text_[position - 1];
    const bool isMark = kMarks.find(last) != kMarks.npos;
    Fail(position, isMark ? std::string("syntax error: unexpected ") + last
                          : "syntax error: a misspelt word, or a missing comma");
  }

 private:
  // Counts what the library has read.
  struct Letter {
    using iterator_category = std::input_iterator_tag;
    using value_type = char;
    using difference_type = std::ptrdiff_t;
    using pointer = const char*;
    using reference = const char&;

    const char* at;
    JsonParser* parser;

    reference operator*() const { return *at; }
    Letter& operator++() {
      ++parser->read_;
      parser->line_ += *at++ == '\n';
      return *this;
    }
    bool operator==(const Letter& other) const { return at == other.at; }
  };
  struct Container {
    Json* value;
    int line;
  };

  [[noreturn]] void Fail(size_t position, const std::string& why) const {
    const std::string_view before = text_.substr(0, position - 1);
    const auto line = 1 + std::ranges::count(before, '\n');
    const size_t column = before.size() - before.rfind('\n');  // the first line begins after npos, which is -1
    throw JsonError(why, static_cast<int>(line), static_cast<int>(column));
  }

  bool Add(Json value) {
    if (!open_.empty() && open_.back().value->is_array()) {
      open_.back().value->push_back(nullptr);
      place_ = &open_.back().value->back();
    }
    *place_ = std::move(value);
    return true;
  }
  bool Open(Json empty) {
    if (open_.size() == kMaxLevels)
      Fail(read_, "more than " + ToText(kMaxLevels) + " levels of nested lists and objects");
    Add(std::move(empty));
    open_.push_back({place_, line_});
    return true;
  }
  bool Close() {
    open_.pop_back();
    return true;
  }

  std::string_view text_;
  const char* lineName_;
  size_t read_ = 0;
  int line_ = 1;
  Json all_;
  Json* place_ = &all_;  // where the next value goes
  std::vector<Container> open_;
};

namespace {

// Replaces broken UTF-8 and halves of an emoji that was cut in two ("\ud83d"), which the library refuses.
std::string Repaired(std::string_view text) {
  std::string repaired = ToUtf8(CodePoints(text));
  const auto isHalf = [&](size_t at, std::string_view kinds) {
    const std::string unit = at < repaired.size() ? Lower(repaired.substr(at, 6)) : "";
    return unit.size() == 6 && unit.starts_with("\\ud") && kinds.find(unit[3]) != kinds.npos &&
           unit.find_first_not_of("0123456789abcdef", 4) == unit.npos;
  };
  for (size_t at = repaired.find('\\'); at != repaired.npos; at = repaired.find('\\', at + 2)) {
    if (isHalf(at, "89ab") && isHalf(at + 6, "cdef")) {
      at += 6;
    } else if (isHalf(at, "89abcdef")) {
      repaired.replace(at, 6, "\\ufffd");
    }
  }
  return repaired;
}

}  // namespace

Json Json::parse(std::string_view text, const char* lineName) {
  try {
    return JsonParser(text, lineName).All();
  } catch (const JsonError&) {
    const std::string repaired = Repaired(text);
    return JsonParser(repaired, lineName).All();
  }
}

}  // namespace engine
