#include "game/story/catalog/DirSystemCell.h"

#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "game/core/LocalText.h"
#include "game/player/profile/UserProxy.h"
#include "game/story/catalog/CharacDirSysHelper.h"
#include "game/tasks/DressUpManager.h"

namespace game {

void DirSystemCell::RefreshData(const DRCharacterDirSys& chapter, int present, bool isEndChapter) {
  using namespace CharacDirSysHelper;
  const int place = GetCurrentChapterIndex(chapter.Id), now = GetCurrentChapterIndex(present);
  isAwaited_ = chapter.Id == User().Model().ChapterID && DressUpManager::Instance().AwaitsNextChapter();
  SetChapter(chapter.ChapterTitleLocalID, chapter.ChapterTitle, chapter.ChapterIcon);
  ShowStage(place > now || isEndChapter ? Stage::Locked : place < now ? Stage::Done : Stage::Open);
  ShowNumber(chapter);
  const bool secret = IsLockedState() && IsSecret(chapter, User().Model().ChapterID);
  LockHolderSprite->SetActive(secret);
  if (secret) SetTitle(LocalText("30206"));
}

void DirSystemCell::ShowNumber(const DRCharacterDirSys& chapter) {
  const int number = CharacDirSysHelper::GetChapterNumber(chapter.Id) + 1;
  if (ChapterTxt) ChapterTxt->SetText(engine::Replace(LocalText("20178"), "{num}", engine::ToText(number)));
  NextOne->SetActive(number == static_cast<int>(CharacDirSysHelper::GetAllDirModel().size()));
}

}  // namespace game
