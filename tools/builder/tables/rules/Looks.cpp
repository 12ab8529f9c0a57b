#include "builder/tables/rules/Looks.h"

#include <algorithm>
#include <map>

namespace builder {
namespace {

constexpr auto kNone = "-1";
constexpr int kPriceInTasks = 3;
/// The kinds of tasks whose looks are rows of SkinList.
constexpr int kChoice = 0, kOnce = 2, kNails = 5, kRoom = 6, kLantern = 7, kHanger = 10;
constexpr int kKinds[] = {kChoice, kOnce, kNails, kRoom, kLantern, kHanger};

/// A thing to wear goes with no other that covers the same: a dress with neither top nor bottoms.
constexpr int kDress = 101, kTop = 102, kBottoms = 103;
std::vector<int> Excludes(int part) {
  if (part == kDress) return {kTop, kBottoms};
  return part == kTop || part == kBottoms ? std::vector{kDress} : std::vector<int>();
}

void Hang(game::DRWardrobe& row, int part, const std::string& skin) {
  row.Part = part;
  row.Type = part / 100;
  row.ExclusivePart = Excludes(part);
  row.SkinPathStory = row.SkinPathWardrobe = skin;
  row.SpriteName = "wear/" + skin;
}

/// The later of a task's looks are the finer ones.
void SetWorth(game::DRWardrobe& row, size_t look) {
  constexpr int kCoins = 2;
  constexpr int kCharm[] = {5, 10, 20}, kStars[] = {1, 1, 2};
  const size_t step = std::min(look, std::size(kCharm) - 1);
  row.Charm = kCharm[step];
  row.StarLevel = kStars[step];
  row.PriceType = kCoins;
  row.Show = 1;
}

std::vector<game::DRTaskList> TasksWithLooks(const Sources& sources) {
  std::vector<game::DRTaskList> tasks = sources.Rows<game::DRTaskList>("TaskList");
  std::erase_if(tasks, [](const game::DRTaskList& task) {
    return std::find(std::begin(kKinds), std::end(kKinds), task.TaskType) == std::end(kKinds);
  });
  return tasks;
}

}  // namespace

TaskLooks::TaskLooks(const Sources& sources)
    : file_(sources.File("rules/slots.csv")),
      slots_(ReadRows<Slot>(file_)),
      special_(sources.Rows<game::DRSkinList>("SkinList")) {}

const Slot* TaskLooks::SlotOf(const game::DRTaskList& task) const {
  const auto found = std::find_if(slots_.begin(), slots_.end(), [&](const Slot& slot) {
    return slot.SceneType == task.SceneType && slot.Type == task.Type;
  });
  return found == slots_.end() ? nullptr : &*found;
}

std::string TaskLooks::SkinOf(const game::DRTaskList& task, int look) const {
  const auto special = std::find_if(special_.begin(), special_.end(), [=](auto& row) { return row.Id == look; });
  if (special != special_.end()) return special->SkinPath == kNone ? "" : special->SkinPath;
  const Slot* slot = SlotOf(task);
  if (!slot) throw ContentError(file_, 0, 0, "there is no slot for task " + std::to_string(task.Id));
  return slot->Name + "/" + slot->Name + std::to_string(ChapterOf(task.Id)) + "-0" + std::to_string(look % 10);
}

std::string TaskLooks::PictureOf(const game::DRTaskList& task, int look) const {
  const std::string skin = SkinOf(task, look);
  if (skin.empty()) return "";
  const Slot* slot = SlotOf(task);
  return (slot && slot->IsRoom() ? "part/" : "wear/") + skin;
}

std::vector<game::DRSkinList> Looks(const Sources& sources) {
  const TaskLooks looks(sources);
  std::vector<game::DRSkinList> rows;
  for (const game::DRTaskList& task : TasksWithLooks(sources)) {
    for (const int id : task.SkinsArr) {
      game::DRSkinList& row = rows.emplace_back();
      row.Id = id;
      row.ChapterID = TaskLooks::ChapterOf(task.Id);
      row.SkinPath = looks.SkinOf(task, id);
      if (row.SkinPath.empty()) row.SkinPath = kNone;
      row.SpriteName = row.SpriteName1 = row.SpriteName2 = looks.PictureOf(task, id);
      row.SceneType = task.SceneType;
      row.Type = task.Type;
      row.SkinAnimationName = row.AnimationSkinPath = row.RelySkinPath = row.RemoveSkinPath = kNone;
    }
  }
  return rows;
}

/// The file holds what persons come with and what only gems buy; every choice of a task joins it.
std::vector<game::DRWardrobe> Wardrobe(const Sources& sources) {
  std::vector<game::DRWardrobe> rows = sources.Rows<game::DRWardrobe>("Wardrobe");
  std::map<int, int> wardrobes;  // of the persons of the story
  for (game::DRWardrobe& row : rows) {
    wardrobes[row.StoryCharacterID] = row.CharacterID;
    Hang(row, row.Part, row.SkinPathStory);
  }

  const TaskLooks looks(sources);
  const auto chapters = sources.Rows<game::DRCharacterDirSys>("CharacterDirSys");
  for (const game::DRTaskList& task : TasksWithLooks(sources)) {
    const Slot* slot = looks.SlotOf(task);
    if (task.TaskType != kChoice || !slot || slot->Part == 0) continue;
    for (size_t i = 0; i < task.SkinsArr.size(); ++i) {
      game::DRWardrobe& row = rows.emplace_back();
      row.Id = task.SkinsArr[i];
      row.StoryCharacterID = chapters.at(TaskLooks::ChapterOf(task.Id) - 1).CharacterID;
      row.CharacterID = wardrobes[row.StoryCharacterID];
      row.Price = task.UnlockCost * kPriceInTasks;
      SetWorth(row, i);
      Hang(row, slot->Part, looks.SkinOf(task, row.Id));
    }
  }
  return rows;
}

}  // namespace builder
