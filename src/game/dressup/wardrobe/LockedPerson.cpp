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

constexpr int kNotWritten = 20204;

// Returns the first of the player's chapters that unlocks the character, or nullptr if it isn't written yet.
const DRCharacterDirSys* ChapterThatOpens(int characterId) {
  const std::vector<int>& line = User().Model().StoryLineConfig;
  return FindRow<DRCharacterDirSys>([&](const DRCharacterDirSys& row) {
    return row.UnlockCharacterID == characterId && engine::Contains(line, row.Id);
  });
}

}  // namespace

std::string LockedPerson::StoryHint(int characterId) {
  const DRCharacterDirSys* chapter = ChapterThatOpens(characterId);
  return chapter ? LocalText("20203", HeroUtil::GetLocalNameById(chapter->CharacterID)) : LocalText(kNotWritten);
}

std::string LockedPerson::ChapterHint(int characterId) {
  constexpr int kIdsPerStory = 10000;
  const DRCharacterDirSys* chapter = ChapterThatOpens(characterId);
  if (!chapter) return LocalText(kNotWritten);
  return engine::Replace(LocalText("20170"), "{num}", engine::ToText(chapter->Id % kIdsPerStory));
}

}  // namespace game
