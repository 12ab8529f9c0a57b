#include "game/story/catalog/CharacDirSysHelper.h"

#include <algorithm>

#include "engine/base/values/Contains.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/data/FindRow.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

constexpr int kNowhere = -1;

int IndexOf(int chapterID) {
  return StoryLineManager::IndexOfStoryConfig(chapterID);
}

template <class Test>
CharacDirSysHelper::Chapters InOrder(bool ascending, Test&& test) {
  auto chapters = All<DRCharacterDirSys>(
      [&](const DRCharacterDirSys& chapter) { return IndexOf(chapter.Id) != kNowhere && test(chapter); });
  std::sort(chapters.begin(), chapters.end(),
            [](const auto* a, const auto* b) { return IndexOf(a->Id) < IndexOf(b->Id); });
  if (!ascending) std::reverse(chapters.begin(), chapters.end());
  return chapters;
}

}  // namespace

CharacDirSysHelper::Chapters CharacDirSysHelper::GetAllDirModel(bool ascending) {
  return InOrder(ascending, [](const DRCharacterDirSys&) { return true; });
}

CharacDirSysHelper::Chapters CharacDirSysHelper::GetAllCharacDirModel(int characterType, bool ascending) {
  return InOrder(ascending, [=](const DRCharacterDirSys& chapter) { return chapter.CharacterType == characterType; });
}

std::vector<int> CharacDirSysHelper::GetAllCharacterChapterIds(int characterType, bool ascending) {
  std::vector<int> ids;
  for (const DRCharacterDirSys* chapter : GetAllCharacDirModel(characterType, ascending)) ids.push_back(chapter->Id);
  return ids;
}

int CharacDirSysHelper::GetCurrentChapterIndex(int chapterID) {
  return std::max(IndexOf(chapterID), 0);
}

int CharacDirSysHelper::GetChapterNumber(int chapterID) {
  const Chapters chapters = GetAllDirModel();
  const auto found =
      std::find_if(chapters.begin(), chapters.end(), [=](const auto* chapter) { return chapter->Id == chapterID; });
  return static_cast<int>(found == chapters.end() ? 0 : found - chapters.begin());
}

std::vector<int> CharacDirSysHelper::characterTypeList() {
  Chapters chapters = GetAllDirModel();
  std::stable_sort(chapters.begin(), chapters.end(),
                   [](const auto* a, const auto* b) { return a->CharacterSort < b->CharacterSort; });
  std::vector<int> types;
  for (const DRCharacterDirSys* chapter : chapters) {
    if (!engine::Contains(types, chapter->CharacterType)) {
      types.push_back(chapter->CharacterType);
    }
  }
  return types;
}

const DRCharacters* CharacDirSysHelper::GetAllCharacterModel(int characterType) {
  const auto* chapter =
      FindRow<DRCharacterDirSys>([=](const DRCharacterDirSys& one) { return one.CharacterType == characterType; });
  return chapter ? FindRow<DRCharacters>(chapter->CharacterID) : nullptr;
}

bool CharacDirSysHelper::CurrentCharacterHasUnlock(int characterType) {
  const std::vector<int>& played = User().Model().StroyLineHistroy;
  const Chapters chapters = GetAllCharacDirModel(characterType);
  return std::any_of(chapters.begin(), chapters.end(),
                     [&](const auto* chapter) { return engine::Contains(played, chapter->Id); });
}

int CharacDirSysHelper::GetDefaultSelectedCharacter(int chapterID) {
  constexpr int kFirst = 1;
  const DRCharacterDirSys* chapter =
      IndexOf(chapterID) == kNowhere ? nullptr : FindRecentChapter(GetAllDirModel(), chapterID);
  return chapter ? chapter->CharacterType : kFirst;
}

const DRCharacterDirSys* CharacDirSysHelper::GetDefaultChapter(int chapterID) {
  const Chapters chapters = GetAllDirModel();
  const auto next = std::find_if(chapters.begin(), chapters.end(),
                                 [place = IndexOf(chapterID)](const auto* one) { return IndexOf(one->Id) >= place; });
  return next == chapters.end() ? nullptr : *next;
}

const DRCharacterDirSys* CharacDirSysHelper::FindRecentChapter(const Chapters& chapters, int chapterID) {
  const auto later = std::find_if(chapters.begin(), chapters.end(),
                                  [place = IndexOf(chapterID)](const auto* one) { return IndexOf(one->Id) > place; });
  if (later != chapters.begin()) return *(later - 1);
  return chapters.empty() ? nullptr : chapters.front();
}

bool CharacDirSysHelper::IsSecret(const DRCharacterDirSys& chapter, int chapterID) {
  if (!ABTestHelper::Instance().DirSystemShowStepByStep()) return false;
  const DRCharacterDirSys* present = GetDefaultChapter(chapterID);
  return chapter.ChapterStage > (present ? present->ChapterStage : 1);
}

bool CharacDirSysHelper::IsCurrentChapterNeedAutoShow(int chapterID) {
  const DRStoryTaskDB* story = StoryLineManager::GetStoryPart(chapterID);
  if (!story || ABTestHelper::Instance().IsGuideDeleteChapterUIExp()) return false;
  const bool isVeryFirst = story->LineID <= 1 && story->LineSequence <= 1;
  return !isVeryFirst && FindRow<DRCharacterDirSys>(chapterID) && IndexOf(chapterID) != kNowhere;
}

}  // namespace game
