#include "game/dressup/CharaGroupManager.h"

#include <vector>

#include "engine/base/run/Log.h"
#include "engine/base/values/Contains.h"
#include "engine/store/Preferences.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StoryRows.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/dressup/wardrobe/WardrobeOneProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/FormQueue.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

constexpr auto kDecided = "HavsCheckedNewPlayer", kCleared = "ClearOldUserNotInExp1Data";

// Returns the chapters up to and including the current one, or none if that isn't part of the story line.
std::vector<int> ChaptersUpToNow() {
  return StoryLineManager::GetChapterListInConfigBeforeChapter(User().Model().ChapterID);
}

std::vector<int> ChaptersBefore() {
  std::vector<int> chapters = ChaptersUpToNow();
  if (!chapters.empty()) chapters.pop_back();
  return chapters;
}

// Returns the chapters that unlock a character for the wardrobe.
std::vector<const DRCharacterDirSys*> UnlockingChapters(const std::vector<int>& chapters) {
  return All<DRCharacterDirSys>(
      [&](const DRCharacterDirSys& row) { return row.UnlockCharacterID > 0 && engine::Contains(chapters, row.Id); });
}

void DecideNewPlayer() {
  engine::Preferences::Instance().SetInt(kDecided, 1);
  const bool isNew = UnlockingChapters(ChaptersUpToNow()).empty();
  WardrobeHints().SetNewPlayer(isNew);
  engine::Log::Info(isNew ? "The wardrobe is new to this player." : "This player started before there was a wardrobe.");
}

// Takes back characters, once, from players who were given some without having met any. The current chapter counts as
// met, because it may be over.
void RemoveUnearnedCharacters() {
  ABTestHelper& tests = ABTestHelper::Instance();
  engine::Preferences& stored = engine::Preferences::Instance();
  const bool isDue = tests.WardrobeExp() == ABTestHelper::Exp1 && tests.PageSwitchExp() <= 0 &&
                     CharaGroupManager::IsWardrobeUnlocked() && stored.GetInt(kCleared) < 1;
  if (!isDue || !UnlockingChapters(ChaptersUpToNow()).empty()) return;
  ProxyManager::Get<WardrobeProxy>()->ClearUnlockChara();
  stored.SetInt(kCleared, 1);
}

void CheckHave(const std::vector<int>& chapters) {
  if (!ABTestHelper::Instance().WardrobeEnable()) return;
  for (const DRCharacterDirSys* chapter : UnlockingChapters(chapters)) {
    WardrobeManager::UnlockCharacters(chapter->UnlockCharacterID);
  }
}

}  // namespace

bool CharaGroupManager::IsWardrobeUnlocked() {
  return WardrobeManager::HasCharacters();
}

void CharaGroupManager::CheckIsNewPlayer() {
  if (!ABTestHelper::Instance().WardrobeEnable()) return;
  if (engine::Preferences::Instance().GetInt(kDecided) != 1) DecideNewPlayer();
  RemoveUnearnedCharacters();
}

bool CharaGroupManager::IsNewPlayer() {
  return WardrobeHints().Model().IsNewPlayer;
}

void CharaGroupManager::CheckHaveAnyCharaUnlockByChapterID() {
  CheckHave(ChaptersBefore());
}

void CharaGroupManager::CheckHaveAnyCharaUnlockWhenChapterFinish() {
  CheckHave(ChaptersUpToNow());
}

bool CharaGroupManager::CheckIsUnlockWardrobeFirst() {
  if (!ABTestHelper::Instance().WardrobeEnable()) return false;
  const WardrobeOneData& hints = WardrobeHints().Model();
  const bool isLeftHalfWay = hints.IsGuiding && !hints.IsGuideFinish;
  if (!IsWardrobeUnlocked() || isLeftHalfWay) WardrobeHints().TestClearCharaUnlockData();
  const bool isNews = IsWardrobeUnlocked() && hints.GuideStatus == Wardro1 && !hints.IsGuideFinish;
  if (!isNews || !hints.IsFirstShowWardrobeTrail) return false;
  FormQueue::Instance().Remove(UIFormType::WardrobeTrailer);  // it may still wait since the last check
  UIExtension::OpenUIForm(UIFormType::WardrobeTrailer, {}, true);
  return true;
}

}  // namespace game
