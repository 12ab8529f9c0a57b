#include "builder/stories/ScriptLine.h"

#include <regex>

#include "engine/base/text/Text.h"

namespace builder {
namespace {

const std::regex kSpeech(R"(([A-Z]+)(?: \[([a-z, ]+)\])?: (.+))"), kAnswer(R"(>(10)? (?:\[([a-z-]+)\] )?(.+))"),
    kComment(R"(- ([A-Z]+): (.+))"), kCommand(R"(([a-z]+)(?: (.+))?)");
constexpr std::string_view kInner = "| ";

std::vector<std::string> Words(const std::string& list) {
  std::vector<std::string> words;
  for (const std::string& word : engine::Split(list, ',')) {
    if (!engine::Trim(word).empty()) words.emplace_back(engine::Trim(word));
  }
  return words;
}

ScriptLine ReadLine(std::string text, int number) {
  using Kind = ScriptLine::Kind;
  ScriptLine line{.number = number};
  if (text.empty() || text[0] == '#') return line;
  line.inner = text.starts_with(kInner);
  if (line.inner) text.erase(0, kInner.size());
  std::smatch found;
  if (std::regex_match(text, found, kSpeech)) {
    line.kind = Kind::Speech;
    line.word = found[1];
    line.marks = Words(found[2]);
    line.text = found[3];
  } else if (!line.inner && std::regex_match(text, found, kAnswer)) {
    line.kind = Kind::Answer;
    line.paid = found[1].matched;
    line.marks = Words(found[2]);
    line.text = found[3];
  } else if (std::regex_match(text, found, kComment)) {
    line.kind = Kind::Comment;
    line.word = found[1];
    line.text = found[2];
  } else if (std::regex_match(text, found, kCommand)) {
    line.kind = Kind::Command;
    line.word = found[1];
    line.text = found[2];
  } else {
    line.kind = Kind::Unclear;
    line.text = text;
  }
  return line;
}

}  // namespace

std::vector<ScriptLine> ReadScript(const fs::path& file) {
  std::vector<ScriptLine> lines;
  for (const std::string& line : engine::Split(ReadText(file), '\n')) {
    lines.push_back(ReadLine(line, static_cast<int>(lines.size()) + 1));
  }
  return lines;
}

}  // namespace builder
