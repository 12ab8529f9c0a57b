#include "game/tasks/chapter/EarnedLooks.h"

#include <algorithm>
#include <iterator>
#include <set>

#include "engine/base/text/Numbers.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/data/FindRow.h"
#include "game/data/rows/DressRows.h"
#include "game/data/rows/StoryRows.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/player/profile/UserProxy.h"
#include "game/tasks/DressUpSectionModel.h"
#include "game/tasks/chapter/DressUpHelper.h"

namespace game {
namespace {

// Slots that the wardrobe has too
constexpr int kMakeUp[] = {0, 5, 6, 30, 35};  // hair, necklace, earrings, pupils, hair band
constexpr int kDressUp[] = {0, 1, 2, 3, 4, 5, 7, 8, 9, 12, 15, 16, 17, 19, 36};

std::set<std::string> WornPaths(int characterId, const CharacterModel& look) {
  std::set<std::string> paths;
  for (const int slot : kMakeUp) paths.insert(User().GetSkinPath(characterId, ChangeSectionType::MakeUp, slot, &look));
  for (const int slot : kDressUp)
    paths.insert(User().GetSkinPath(characterId, ChangeSectionType::DressUp, slot, &look));
  paths.erase("");
  return paths;
}

constexpr struct {
  int part, type;
} kTypes[] = {
    {101, 3},  {207, 3}, {103, 1},  {206, 1}, {104, 7},  {105, 2}, {208, 2},  {106, 4},  {107, 9},
    {108, 15}, {109, 5}, {110, 12}, {204, 5}, {202, 35}, {203, 6}, {205, 33}, {210, 33}, {209, 30},
};

}  // namespace

EarnedLooks EarnedLooks::Of(const std::vector<int>& taskIds, int characterId, const CharacterModel& look) {
  const std::set<std::string> paths = WornPaths(characterId, look);
  EarnedLooks earned;
  for (const int id : taskIds) {
    const DRTaskList* task = FindRow<DRTaskList>(id);
    if (!task || task->TaskType != TaskTypeNormal) continue;
    for (const int skin : task->SkinsArr) {
      const DRWardrobe* row = FindRow<DRWardrobe>(skin);
      if (row && row->Show == 1) (paths.contains(row->SkinPathStory) ? earned.worn : earned.others).push_back(skin);
    }
  }
  return earned;
}

void EarnedLooks::SendWardrobe() {
  if (!ABTestHelper::Instance().WardrobeEnable()) return;
  const UserModel& user = User().Model();
  // The present chapter's look is not the last word yet
  int left = user.CharacterModelList.Count();
  if (left >= std::ssize(user.StroyLineHistroy)) --left;
  for (const auto& [chapter, look] : user.CharacterModelList) {
    if (left-- <= 0) break;
    const auto file = DressUpHelper::LoadTaskData(engine::ParseOr(chapter, 0));
    if (!file) continue;
    const EarnedLooks earned = Of(file->TaskIds(), look.characID, look);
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
