#include "game/story/catalog/DirSystemCell.h"

#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/core/LocalText.h"
#include "game/data/FindRow.h"
#include "game/player/profile/UserProxy.h"
#include "game/story/catalog/CharacDirSysHelper.h"

namespace game {
namespace {

bool IsWritten(const DRCharacterDirSys& chapter) {
  const DRStoryTaskDB* story = StoryLineManager::GetStoryPart(chapter.Id);
  return story && !IsNone(story->StoryAssetsPath);
}

}  // namespace

ChapterCell::Stage DirSystemCell::StageOf(const DRCharacterDirSys& chapter, int present) {
  const int index = StoryLineManager::IndexOfStoryConfig(chapter.Id);
  const int now = StoryLineManager::IndexOfStoryConfig(present);
  if (index > now || !IsWritten(chapter)) return Stage::Locked;
  const UserModel& user = User().Model();
  const bool isFinale = user.IsReachAllStroyEnd && chapter.Id == user.ChapterID;  // nothing comes after it
  return index < now || isFinale ? Stage::Done : Stage::Open;
}

void DirSystemCell::RefreshData(const DRCharacterDirSys& chapter, int present) {
  SetChapter(chapter.ChapterTitleLocalID, chapter.ChapterTitle, chapter.ChapterIcon);
  ShowStage(StageOf(chapter, present));
  const bool secret = IsLocked() && CharacDirSysHelper::IsSecret(chapter, User().Model().ChapterID);
  lockHolderSprite->SetActive(secret);
  if (secret) SetTitle(LocalText("30206"));
}

void DirSystemCell::SetNumber(int number) {
  if (ChapterTxt) ChapterTxt->SetText(engine::Replace(LocalText("20178"), "{num}", engine::ToText(number)));
}

}  // namespace game
