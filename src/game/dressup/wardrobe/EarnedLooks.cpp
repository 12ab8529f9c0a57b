#include "game/dressup/wardrobe/EarnedLooks.h"

#include <algorithm>
#include <iterator>

#include "engine/base/text/Numbers.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/chapter/ChapterFiles.h"
#include "game/chapter/DressUpSectionModel.h"
#include "game/data/FindRow.h"
#include "game/data/rows/DressRows.h"
#include "game/data/rows/StoryRows.h"
#include "game/dressup/figure/WholeLook.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

// Returns whether the task's looks are rows of the wardrobe.
bool GivesClothes(const DRTaskList& task) {
  return task.TaskType == TaskTypeNormal || task.TaskType == TaskTypeHangFinish;
}

constexpr struct {
  int part, type;
} kTypes[] = {
    {101, 3},  {207, 3}, {103, 1},  {206, 1}, {104, 7},  {105, 2}, {208, 2},  {106, 4},  {107, 9},
    {108, 15}, {109, 5}, {110, 12}, {204, 5}, {202, 35}, {203, 6}, {205, 33}, {210, 33}, {209, 30},
};

}  // namespace

EarnedLooks EarnedLooks::Of(const std::vector<int>& taskIds, const CharacterModel& look) {
  const std::vector<std::string> skins = WholeLook::SkinsOf(look);
  const auto isWorn = [&](const DRWardrobe& item) {
    return std::find(skins.begin(), skins.end(), item.SkinPathStory) != skins.end();
  };
  EarnedLooks earned;
  for (const int id : taskIds) {
    const DRTaskList* task = FindRow<DRTaskList>(id);
    if (!task || !GivesClothes(*task)) continue;
    for (const int skin : task->SkinsArr) {
      const DRWardrobe* row = FindRow<DRWardrobe>(skin);
      if (row && row->Show == 1) (isWorn(*row) ? earned.worn : earned.others).push_back(skin);
    }
  }
  return earned;
}

void EarnedLooks::SendWardrobe() {
  if (!ABTestHelper::Instance().WardrobeEnable()) return;
  const UserModel& user = User().Model();
  // The current chapter's look may still change
  int left = user.CharacterModelList.Count();
  if (left >= std::ssize(user.StroyLineHistroy)) --left;
  for (const auto& [chapter, look] : user.CharacterModelList) {
    if (left-- <= 0) break;
    const auto file = ChapterFiles::LoadTaskData(engine::ParseOr(chapter, 0));
    if (!file) continue;
    const EarnedLooks earned = Of(file->TaskIds(), look);
    WardrobeManager::UnlockPart(earned.worn, UnlockPartState::Own);
    WardrobeManager::UnlockPart(earned.others, UnlockPartState::None);
  }
}

int GetWardrobeTypeBySkinType(int part) {
  const auto found =
      std::find_if(std::begin(kTypes), std::end(kTypes), [=](const auto& one) { return one.part == part; });
  return found == std::end(kTypes) ? 0 : found->type;
}

}  // namespace game
