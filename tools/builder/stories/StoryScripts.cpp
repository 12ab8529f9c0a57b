#include "builder/stories/StoryScripts.h"

#include "builder/stories/StoryTeller.h"
#include "engine/base/text/Text.h"

namespace builder {
namespace {

constexpr int kKeys = 400000, kKeysOfScript = 1000;

// The folders of side stories, and the assets that the tables name.
constexpr const char* kSideStories[] = {"Story/Letters/Letter", "Story/Minutes/Minute", "Story/Over/Over"};

}  // namespace

std::vector<StoryScript> FindScripts(const Build& build) {
  std::vector<StoryScript> scripts;
  for (int chapter = 1; fs::exists(build.Content("stories/chapter" + std::to_string(chapter) + ".txt")); ++chapter) {
    const std::string number = std::to_string(chapter);
    scripts.push_back({build.Content("stories/chapter" + number + ".txt"), "Story/01_Jane/Chapter" + number + "/Part1",
                       chapter, kKeys + kKeysOfScript * chapter});
  }
  int branch = 0;
  for (const char* asset : kSideStories) {
    const std::string folder = "stories/branch" + std::to_string(++branch) + "/";
    for (int i = 0; fs::exists(build.Content(folder + std::to_string(i) + ".txt")); ++i) {
      scripts.push_back({build.Content(folder + std::to_string(i) + ".txt"), asset + std::to_string(i), 0,
                         kKeys + kKeysOfScript * (10 * branch + i)});
    }
  }
  return scripts;
}

std::vector<std::pair<int, std::string>> TextsOf(const StoryScript& script) {
  std::vector<std::pair<int, std::string>> texts;
  for (const ScriptLine& line : ReadScript(script.file)) {
    std::string text = StoryTeller::TextOf(line);
    if (!text.empty()) texts.emplace_back(script.firstKey + line.number, std::move(text));
  }
  return texts;
}

std::map<std::string, std::string> ReadTranslations(const fs::path& file) {
  std::map<std::string, std::string> translations;
  std::vector<std::string> lines = engine::Split(ReadText(file), '\n');
  lines.erase(lines.begin());  // the heading
  for (const std::string& line : lines) {
    const size_t bar = line.find('|');
    if (bar != line.npos) translations[line.substr(0, bar)] = line.substr(bar + 1);
  }
  return translations;
}

}  // namespace builder
