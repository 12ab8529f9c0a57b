#include <memory>

#include "builder/Makers.h"
#include "builder/stories/Films.h"
#include "builder/stories/StoryScripts.h"
#include "builder/stories/StoryTeller.h"
#include "engine/base/text/Json.h"

namespace builder {
namespace {

struct ChapterOfStory {
  int id = 0, character = 0;
  std::string comes;
};

std::vector<ChapterOfStory> ReadChapters(const Build& build) {
  std::vector<ChapterOfStory> chapters;
  const std::vector<Row> rows = ReadCsv(build.Content("tables/StoryTaskDB.csv"));
  for (const Json& chapter : ReadJson(build.Content("tasks/chapters.json"))) {
    ChapterOfStory& one = chapters.emplace_back();
    if (chapters.size() < rows.size()) one.id = engine::ParseOr(rows[chapters.size()].cells[0], 0);
    one.character = chapter.at("character");
    for (const std::string skin : chapter.value("comes", Json::array()))
      one.comes += (one.comes.empty() ? "" : ",") + skin;
  }
  return chapters;
}

// Returns what the player chose in earlier chapters, and how people look before the tasks still ahead. Side stories
// can be read at any time, so they use the outfits from before the ball.
StoryOutfits OutfitsBefore(int chapter, const std::vector<ChapterOfStory>& chapters) {
  constexpr int kBall = 6;
  if (chapter == 0) chapter = kBall;
  StoryOutfits outfits;
  const int count = static_cast<int>(chapters.size()), before = std::min(chapter - 1, count);
  for (int i = count - 1; i >= before; --i) outfits[chapters[i].character].nextOutfit = chapters[i].comes;
  for (int i = before - 1; i >= 0; --i) {
    StoryOutfit& outfit = outfits[chapters[i].character];
    outfit.chapters.push_back(chapters[i].id);
    if (outfit.firstOutfit.empty()) outfit.firstOutfit = chapters[i].comes;
  }
  return outfits;
}

void TellStory(const StoryScript& script, const StoryNames& names, const StoryOutfits& outfits, Output& out) {
  StoryTeller teller(names, outfits, script.firstKey);
  int number = 0;
  const auto locate = [&](auto&& step) {
    try {
      step();
    } catch (const std::invalid_argument& mistake) {
      out.Report(ContentError(script.file, number, 1, mistake.what()));
    }
  };
  for (const ScriptLine& line : ReadScript(script.file)) {
    number = line.number;
    locate([&] {
      if (script.chapter == 1 && line.paid) {
        throw std::invalid_argument("players have no gems yet in chapter 1: its answers must be free");
      }
      teller.Tell(line);
    });
  }
  locate([&] { out.Write(script.asset + ".json", engine::ToJson(teller.Finish())); });
}

}  // namespace

void MakeStories(Build& build) {
  if (!fs::exists(build.Content("stories/names.txt"))) return;
  const auto names = std::make_shared<StoryNames>(build);
  const std::vector<ChapterOfStory> chapters = ReadChapters(build);
  for (const StoryScript& script : FindScripts(build)) {
    const StoryOutfits outfits = OutfitsBefore(script.chapter, chapters);
    std::string recipe = names->Everything();
    for (const auto& [person, outfit] : outfits)
      recipe += std::to_string(person) + outfit.firstOutfit + outfit.nextOutfit;
    std::vector<fs::path> inputs = FindFilms(build);
    inputs.insert(inputs.end(), {build.Program(), script.file});
    build.Add({.name = script.asset, .recipe = recipe, .inputs = std::move(inputs), .run = [=](Output& out) {
                 TellStory(script, *names, outfits, out);
               }});
  }
}

}  // namespace builder
