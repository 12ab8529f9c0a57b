#include "engine/base/text/Json.h"

#include "engine/base/run/Log.h"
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

std::string Shortened(const Json& json) {
  constexpr size_t kMost = 40;
  const std::string text = json.dump();
  return text.size() <= kMost ? text : std::string(FirstCodePoints(text, kMost)) + "...";
}

/// Whoever reads or writes a value does so level by level, which takes room on the stack.
constexpr int kMostLevels = 100;

bool IsTooDeep(std::string_view text) {
  int levels = 0;
  bool quoted = false;
  for (size_t i = 0; i < text.size(); ++i) {
    const char c = text[i];
    if (quoted && c == '\\') {
      ++i;
    } else if (c == '"') {
      quoted = !quoted;
    } else if (!quoted && (c == '[' || c == '{')) {
      if (++levels > kMostLevels) return true;
    } else if (!quoted && (c == ']' || c == '}')) {
      --levels;
    }
  }
  return false;
}

}  // namespace

void JsonWriter::Write(std::string_view value) {
  text += '"';
  const size_t plain = std::find_if_not(value.begin(), value.end(), Plain) - value.begin();
  text += value.substr(0, plain);
  if (plain < value.size()) {
    // One broken letter would make all of the saved text unreadable.
    for (const char c : ToUtf8(CodePoints(value.substr(plain)))) AppendEscaped(text, c);
  }
  text += '"';
}

bool JsonReader::Read(const Json& json, bool& value) {
  if (None(json)) return true;
  const std::optional<bool> read = json.is_boolean()  ? json.get<bool>()
                                   : json.is_string() ? TryParse<bool>(json.get<std::string>())
                                                      : std::nullopt;
  if (!read) return Report(json, "is neither true nor false");
  value = *read;
  return true;
}

bool JsonReader::Read(const Json& json, std::string& value) {
  if (None(json)) return Empty(value);
  if (!json.is_string()) return Report(json, "is not a text");
  value = json.get<std::string>();
  return true;
}

bool JsonReader::Read(const Json& json, DateTime& value) {
  if (None(json)) return true;
  const auto date = json.is_string() ? DateTime::TryParse(json.get<std::string>()) : std::nullopt;
  if (!date) return Report(json, "is not a date such as \"2024-05-01T20:30:00\"");
  value = *date;
  return true;
}

bool JsonReader::Report(const Json& json, std::string_view what) {
  std::string subject = path_.substr(path_.starts_with('.'));
  if (from_ == JsonFrom::Us) subject += (subject.empty() ? "" : ": ") + Shortened(json);
  problems.push_back((subject.empty() ? "the whole" : subject) + ' ' + std::string(what));
  return false;
}

std::optional<Json> ParseJson(std::string_view text, std::string& problem, JsonFrom from) {
  if (IsTooDeep(text)) {
    problem = "more than " + ToText(kMostLevels) + " lists and objects inside each other";
    return std::nullopt;
  }
  try {
    return Json::parse(text);
  } catch (const Json::parse_error& error) {
    const std::string_view full = error.what(), told = full.substr(std::min(full.find("] ") + 2, full.size()));
    // "parse error at line 1, column 9: ..."
    problem = from == JsonFrom::Us ? told : told.substr(0, told.find(':'));
  } catch (const Json::exception&) {
    problem = "a number in it is too large";
  }
  return std::nullopt;
}

void LogProblems(const JsonReading& reading, std::string_view name) {
  for (const std::string& problem : reading.problems) {
    const std::string text = std::string(name) + ": " + problem;
    reading.readable ? Log::Warning(text) : Log::Error(text);
  }
}

}  // namespace engine
