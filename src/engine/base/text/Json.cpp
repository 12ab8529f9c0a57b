#include "engine/base/text/Json.h"

#include "engine/base/run/Log.h"
#include "engine/base/text/Text.h"

namespace engine {
namespace {

std::string Shortened(const Json& json) {
  constexpr size_t kMax = 40;
  const std::string text = json.dump();
  return text.size() <= kMax ? text : std::string(FirstCodePoints(text, kMax)) + "...";
}

}  // namespace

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

std::optional<Json> ParseJson(std::string_view text, std::string& problem) {
  try {
    return Json::parse(text);
  } catch (const JsonError& error) {
    problem = error.what();
    return std::nullopt;
  }
}

void LogProblems(const JsonReading& reading, std::string_view name) {
  for (const std::string& problem : reading.problems) {
    const std::string text = std::string(name) + ": " + problem;
    reading.readable ? Log::Warning(text) : Log::Error(text);
  }
}

}  // namespace engine
