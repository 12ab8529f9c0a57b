#include "game/dressup/wardrobe/LockedPerson.h"

#include "engine/base/text/Text.h"
#include "engine/base/values/Contains.h"
#include "game/core/LocalText.h"
#include "game/data/FindRow.h"
#include "game/data/HeroUtil.h"
#include "game/data/rows/StoryRows.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

// Returns the first of the player's chapters that unlocks the character, or nullptr if it isn't written yet.
const DRCharacterDirSys* ChapterThatOpens(int characterId) {
  const std::vector<int>& line = User().Model().StoryLineConfig;
  return FindRow<DRCharacterDirSys>([&](const DRCharacterDirSys& row) {
    return row.UnlockCharacterID == characterId && engine::Contains(line, row.Id);
  });
}

}  // namespace

std::string LockedPerson::StoryHint(int characterId) {
  constexpr int kMain = 1;
  const DRCharacterDirSys* chapter = ChapterThatOpens(characterId);
  return LocalText("20203", HeroUtil::GetLocalNameById(chapter ? chapter->CharacterID : kMain));
}

std::string LockedPerson::ChapterHint(int characterId) {
  constexpr int kIdsPerStory = 10000, kNotWritten = 3;
  const DRCharacterDirSys* chapter = ChapterThatOpens(characterId);
  const int number = chapter ? chapter->Id % kIdsPerStory : kNotWritten;
  return engine::Replace(LocalText("20170"), "{num}", engine::ToText(number));
}

}  // namespace game
