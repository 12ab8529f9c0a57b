#include "builder/stories/StoryReport.h"

#include <algorithm>
#include <cstdio>
#include <map>
#include <set>

#include "builder/stories/StoryScripts.h"
#include "builder/stories/StoryTeller.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"

namespace builder {
namespace {

using Kind = ScriptLine::Kind;

struct Seconds {
  double least = 0, most = 0;
};

double TimeFor(const ScriptLine& line) {
  constexpr double kLettersASecond = 15, kForEachLine = 2;
  static const std::map<std::string, double> kCommands = {{"buzz", 6}, {"paper", 10}, {"pop", 1}};
  const double reading = static_cast<double>(engine::CodePoints(StoryTeller::TextOf(line)).size()) / kLettersASecond;
  if (line.kind == Kind::Speech) return kForEachLine + reading;
  if (line.kind == Kind::Answer) return reading;
  if (line.word == "pause" || line.word == "strip") return engine::ParseOr(line.text, 0.0);
  const auto command = kCommands.find(line.word);
  return command == kCommands.end() ? 0 : command->second;
}

// Adds up all lines, but only one answer of each choice. Jumps don't count.
Seconds TimeFor(const std::vector<ScriptLine>& lines) {
  constexpr double kChoosing = 2;
  Seconds time;
  std::vector<double> answers;  // how long the story goes on after each answer of the last choice
  const auto add = [&time](double least, double most) { time.least += least, time.most += most; };
  const auto endChoice = [&] {
    if (!answers.empty()) add(kChoosing + std::ranges::min(answers), kChoosing + std::ranges::max(answers));
    answers.clear();
  };
  for (const ScriptLine& line : lines) {
    const double seconds = TimeFor(line);
    if (line.inner && !answers.empty()) {
      answers.back() += seconds;
      continue;
    }
    if (line.kind == Kind::Answer) {
      answers.push_back(0);
    } else if (line.kind != Kind::Nothing) {
      endChoice();
    }
    add(seconds, seconds);
  }
  endChoice();
  return time;
}

std::string DescribeTime(const std::string& name, const std::vector<ScriptLine>& lines) {
  const auto [least, most] = TimeFor(lines);
  const auto title = std::ranges::find(lines, "chapter", &ScriptLine::word);
  char text[200];
  std::snprintf(text, sizeof text, "%-15s %3.0f to %3.0f s  %2d lines  %s\n", name.c_str(), least, most,
                static_cast<int>(std::ranges::count(lines, Kind::Speech, &ScriptLine::kind)),
                title == lines.end() ? "" : title->text.c_str());
  return text;
}

// Compares the English lines that have a translation with those that the stories contain.
std::string DescribeGaps(const std::string& name, const std::map<std::string, std::string>& translations,
                         const std::set<std::string>& texts) {
  std::string gaps;
  for (const std::string& text : texts) {
    if (!translations.contains(text)) gaps += name + ": no translation of \"" + text + "\"\n";
  }
  for (const auto& [text, translation] : translations) {
    if (!texts.contains(text)) gaps += name + ": no story contains \"" + text + "\"\n";
  }
  return gaps;
}

}  // namespace

std::string DescribeStories(const Build& build) {
  const fs::path folder = build.Content("stories");
  std::string report;
  std::set<std::string> texts;
  for (const StoryScript& script : FindScripts(build)) {
    report += DescribeTime(script.file.lexically_relative(folder), ReadScript(script.file));
    for (auto& [key, text] : TextsOf(script)) texts.insert(std::move(text));
  }
  for (const fs::path& file : build.Files("stories/languages", ".csv")) {
    report += DescribeGaps(file.lexically_relative(folder), ReadTranslations(file), texts);
  }
  return report;
}

std::string LinesOf(const std::string& character, const Build& build) {
  std::string said;
  for (const StoryScript& script : FindScripts(build)) {
    const std::string name = script.file.lexically_relative(build.Content("stories"));
    for (const ScriptLine& line : ReadScript(script.file)) {
      if (line.word == character) said += name + ":" + std::to_string(line.number) + ": " + line.text + "\n";
    }
  }
  return said;
}

}  // namespace builder
