#include <algorithm>

#include "builder/tables/rules/Rules.h"

namespace builder {
namespace {

/// A chapter as content/tasks/chapters.json tells it.
struct Chapter {
  /// `wears`: things of earlier chapters that stay on, slot type by the number of that chapter.
  FIELDS((int, character), (std::string, room), ((engine::OrderedMap<std::string, int>), wears), (bool, toBeContinued),
         (std::vector<std::vector<int>>, sections))
};

constexpr int kTitles = 140200, kToasts = 140300, kToastsOfChapter = 10, kLastToast = 9;

Json Text(int key) {
  return std::to_string(key);
}

/// Told as the section begins; the last one also has a word for its end.
Json ToastsOf(int chapter, int section, int sections) {
  const int first = kToasts + chapter * kToastsOfChapter;
  Json toasts = Json::array();
  if (section > 1) toasts.push_back(Text(first + section));
  if (section > 1 && section == sections) toasts.push_back(Text(first + kLastToast));
  return toasts;
}

Json FileOf(const Chapter& chapter, int number, const std::string& body) {
  const int count = static_cast<int>(chapter.sections.size());
  Json sections = Json::array();
  for (int i = 1; i <= count; ++i) {
    Json tasks = Json::array();
    for (const int task : chapter.sections[i - 1]) tasks.push_back({{"taskId", task}, {"taskToast", Json::array()}});
    sections.push_back({{"num", i}, {"list", std::move(tasks)}, {"sectionToast", ToastsOf(number, i, count)}});
  }
  Json wears = Json::object();
  for (const auto& [slot, from] : chapter.wears) wears[slot] = from;
  const std::string title = std::to_string(kTitles + number);
  return {{"sectionId", number},
          {"sections", std::move(sections)},
          {"showChapterFinishScene", !chapter.toBeContinued},
          {"isToBeContinue", chapter.toBeContinued},
          {"characterID", chapter.character},
          {"resetCharacterData", chapter.wears.Empty()},
          {"taskTitle", title},
          {"taskTitleLocalId", title},
          {"homeBg", chapter.room},
          {"DressUnderTakeType", std::move(wears)},
          {"DefaultSkin", body},
          {"DefaultEmptySkin", body}};
}

}  // namespace

std::vector<std::pair<std::string, std::string>> ChapterFiles(const Sources& sources) {
  const fs::path file = sources.File("tasks/chapters.json");
  const auto chapters = ReadRecord<std::vector<Chapter>>(file);
  const auto persons = sources.Rows<game::DRCharacters>("Characters");
  std::vector<std::pair<std::string, std::string>> files;
  for (const Chapter& chapter : chapters) {
    const int number = static_cast<int>(files.size()) + 1;
    const auto person =
        std::find_if(persons.begin(), persons.end(), [&](auto& row) { return row.Id == chapter.character; });
    if (person == persons.end())
      throw ContentError(file, 0, 0, "Characters.csv has no " + std::to_string(chapter.character));
    files.emplace_back("Chapter" + std::to_string(number), FileOf(chapter, number, person->BaseEmptySkin).dump(1));
  }
  files.emplace_back("TaskListConfig", Json{{"LastFileIndex", chapters.size()}}.dump());
  return files;
}

}  // namespace builder
