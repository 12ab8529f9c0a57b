#include <map>
#include <numeric>
#include <set>

#include "builder/Makers.h"
#include "builder/stories/StoryScripts.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"

namespace builder {
namespace {

constexpr std::string_view kHeading = "key|text";

// Checks that the game will read every line as intended.
void CheckTexts(const fs::path& file, const std::string& text, Output& out) {
  const std::vector<std::string> lines = engine::Split(text, '\n');
  if (lines.front() != kHeading)
    out.Report(ContentError(file, 1, 1, "the first line must be " + std::string(kHeading)));
  std::set<int> keys;
  for (size_t i = 1; i < lines.size(); ++i) {
    const int number = static_cast<int>(i) + 1;
    if (lines[i].empty() && i + 1 == lines.size()) break;
    const std::vector<std::string> cells = engine::Split(lines[i], '|');
    const int key = engine::ParseOr(cells[0], 0);
    if (key < 1) {
      out.Report(ContentError(file, number, 1, "\"" + cells[0] + "\" is not a key: keys are whole numbers from 1"));
    } else if (!keys.insert(key).second) {
      out.Report(ContentError(file, number, 1, "the key " + cells[0] + " appears twice"));
    }
    if (cells.size() != 2) {
      const size_t second = cells.size() < 2 ? 0 : cells[0].size() + cells[1].size() + 1;
      out.Report(
          ContentError(file, number, static_cast<int>(second) + 1, "a line must be a key, one \"|\" and the text"));
    }
  }
}

std::string KeyOf(const std::string& line) {
  return line.substr(0, line.find('|'));
}

// Returns the placeholders of a line, such as "{0}{num}", in alphabetical order.
std::string PlaceholdersIn(const std::string& line) {
  std::multiset<std::string> places;
  for (size_t at = line.find('{'); at != line.npos; at = line.find('{', at + 1)) {
    places.insert(line.substr(at, line.find('}', at) - at + 1));
  }
  return std::accumulate(places.begin(), places.end(), std::string());
}

// Checks that each text has the same placeholders as in English. A missing one would hide a number from players.
void ComparePlaceholders(const fs::path& file, const std::string& text, const std::string& english, Output& out) {
  std::map<std::string, std::string> expected;
  for (const std::string& line : engine::Split(english, '\n')) expected[KeyOf(line)] = PlaceholdersIn(line);
  int number = 0;
  for (const std::string& line : engine::Split(text, '\n')) {
    ++number;
    const auto found = expected.find(KeyOf(line));
    if (found == expected.end() || line.ends_with('|') || PlaceholdersIn(line) == found->second) continue;
    out.Report(ContentError(
        file, number, 1,
        "its placeholders are \"" + PlaceholdersIn(line) + "\", but in English \"" + found->second + "\""));
  }
}

// Adds the English texts for everything that is not translated yet.
std::string WithGapsFilled(std::string text, const std::string& english) {
  std::set<std::string> keys;
  for (const std::string& line : engine::Split(text, '\n')) keys.insert(KeyOf(line));
  if (!text.ends_with('\n')) text += '\n';
  for (const std::string& line : engine::Split(english, '\n')) {
    if (!line.empty() && !keys.contains(KeyOf(line))) text += line + '\n';
  }
  return text;
}

// Returns all texts of the stories. Lines without a translation stay English.
std::string StoryLines(const std::vector<StoryScript>& scripts, const fs::path& translations) {
  std::map<std::string, std::string> translated;
  if (fs::exists(translations)) translated = ReadTranslations(translations);
  std::string lines;
  for (const StoryScript& script : scripts) {
    for (const auto& [key, text] : TextsOf(script)) {
      const auto found = translated.find(text);
      lines += std::to_string(key) + '|' + (found == translated.end() ? text : found->second) + '\n';
    }
  }
  return lines;
}

// Lets the heading say how many lines follow, so that the game notices a file that is cut off.
std::string WithCount(const std::string& text) {
  const size_t heading = text.find('\n');
  const auto lines = std::count(text.begin() + static_cast<ptrdiff_t>(heading) + 1, text.end(), '\n');
  return text.substr(0, heading) + "|" + std::to_string(lines) + " lines" + text.substr(heading);
}

}  // namespace

void MakeTexts(Build& build) {
  const fs::path english = build.Content("texts/English.csv");
  const std::vector<StoryScript> scripts = FindScripts(build);
  for (const fs::path& file : build.Files("texts", ".csv")) {
    const std::string language = file.stem().string();
    const fs::path translations = build.Content("stories/languages/" + language + ".csv");
    std::vector<fs::path> inputs{build.Program(), file, english, translations};
    for (const StoryScript& script : scripts) inputs.push_back(script.file);
    build.Add({.name = language, .inputs = inputs, .run = [=](Output& out) {
                 const std::string text = ReadText(file), inEnglish = ReadText(english);
                 CheckTexts(file, text, out);
                 ComparePlaceholders(file, text, inEnglish, out);
                 out.Write("Localization/uiText_" + language + ".csv",
                           WithCount(WithGapsFilled(text, inEnglish) + StoryLines(scripts, translations)));
               }});
  }
}

}  // namespace builder
