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
  int number = 0;
  for (const std::string& line : engine::Split(ReadText(script.file), '\n')) {
    ++number;
    std::string text = StoryTeller::TextOf(ReadScriptLine(line, number));
    if (!text.empty()) texts.emplace_back(script.firstKey + number, std::move(text));
  }
  return texts;
}

}  // namespace builder
