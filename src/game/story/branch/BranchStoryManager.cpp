#include "game/story/branch/BranchStoryManager.h"

#include <algorithm>
#include <utility>

#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/MainController.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/FindRow.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/Serving.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/scenes/ProcedureBase.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/story/branch/BranchTerms.h"
#include "game/story/branch/state/BranchStoryProxy.h"

namespace game {
namespace {

constexpr int kNoBatch = -1, kNoChapter = -1, kFirstBatch = 1;

// Returns the side story for a player who follows none yet: the first one they may hear of.
int GetNextActiveBatch() {
  const auto* first = FindRow<DRMBranchStoryBatch>([](const DRMBranchStoryBatch& batch) {
    const BatchState state = BranchStories().GetBatchState(batch.Id);
    return state == BatchState::Untouched ? User().MergeLevel() >= batch.ForecastLevel : state != BatchState::Finished;
  });
  return first ? first->Id : kNoBatch;
}

// Returns a side story whose invitation has never been seen: the player left before it could open.
int FindUnseenBatch() {
  const auto* unseen = FindRow<DRMBranchStoryBatch>([](const DRMBranchStoryBatch& batch) {
    return BranchStories().GetBatchState(batch.Id) == BatchState::Announced &&
           BranchStories().IsNewStoryBatch(batch.Id);
  });
  return unseen ? unseen->Id : kNoBatch;
}

RewardList RewardOf(const DRMBranchStory& chapter) {
  return RewardHelper::GetBranchStoryRewardData(BranchTerms::GetReward(chapter));
}

}  // namespace

void BranchStoryManager::Init() {
  for (const auto& [batchId, state] : BranchStories().Model().BranchStoryBatchState) {
    const DRMBranchStory* next = GetActiveChapter(batchId);
    const bool hasMore = next && !BranchStories().HadReciveReward(next->Id);
    if (state == BatchState::Finished && hasMore) BranchStories().SetBatchState(batchId, BatchState::Running);
  }
}

bool BranchStoryManager::IsOn() {
  return BranchTerms::HasArrivedForecastLevel() && ABTestHelper::Instance().BranchStoryExpGroup() != 0;
}

std::vector<BranchStoryBatch> BranchStoryManager::GetBranchStoryBatches() {
  const BranchStoryProxy& stories = BranchStories();
  std::vector<BranchStoryBatch> batches;
  for (const DRMBranchStoryBatch* row : All<DRMBranchStoryBatch>()) {
    batches.push_back({.BatchID = row->Id,
                       .Model = stories.FindBatch(row->Id),
                       .Config = row,
                       .hasUnlock = CanBatchStart(row->Id),
                       .hasDone = stories.GetBatchState(row->Id) == BatchState::Finished,
                       .hasSelect = row->Id == stories.SelectBatchID(),
                       .MaxChapterAmount = static_cast<int>(BranchTerms::GetBranchStories(row->Id).size()) - 1});
  }
  return batches;
}

// ---- starting a story

// If several stories open at once, the last one is announced, or the one that begins with a prologue. The others just
// start. The first story is announced even before it may begin.
int BranchStoryManager::GetNewBatchId() {
  BranchStoryProxy& stories = BranchStories();
  const auto opened = All<DRMBranchStoryBatch>([&](const DRMBranchStoryBatch& batch) {
    return stories.GetBatchState(batch.Id) == BatchState::Untouched && CanBatchStart(batch.Id);
  });
  if (opened.empty()) {
    const auto* first = FindRow<DRMBranchStoryBatch>(kFirstBatch);
    const bool isNews = first && stories.GetBatchState(kFirstBatch) == BatchState::Untouched;
    return isNews && User().MergeLevel() >= first->ForecastLevel ? kFirstBatch : kNoBatch;
  }
  const auto prologue =
      std::find_if(opened.begin(), opened.end(), [](const auto* batch) { return BranchTerms::GetPrologue(batch->Id); });
  const DRMBranchStoryBatch* announced = prologue == opened.end() ? opened.back() : *prologue;
  for (const DRMBranchStoryBatch* batch : opened) {
    stories.SetBranchStorySwitchState(batch->Id);
    stories.SetBatchState(batch->Id, batch == announced ? BatchState::Announced : BatchState::Running);
  }
  return announced->Id;
}

std::optional<BranchStoryManager::News> BranchStoryManager::CheckStart() {
  int batchId = GetNewBatchId();
  if (batchId == kNoBatch) batchId = FindUnseenBatch();
  if (batchId == kNoBatch) batchId = BranchStories().SelectBatchID();
  if (batchId == kNoBatch) batchId = GetNextActiveBatch();
  return CheckState(batchId);
}

std::optional<BranchStoryManager::News> BranchStoryManager::CheckNewBatch() {
  return CheckState(GetNewBatchId());
}

std::optional<BranchStoryManager::News> BranchStoryManager::CheckState(int batchId) {
  if (batchId == kNoBatch) return std::nullopt;
  BranchStoryProxy& stories = BranchStories();
  stories.SetOpenState();
  if (stories.SelectBatchID() == kNoBatch) stories.Select(batchId);
  const bool isUntouched = stories.GetBatchState(batchId) == BatchState::Untouched;
  const bool isFirstWord = isUntouched && batchId == kFirstBatch;  // later ones are only offered when they may begin
  if (isUntouched) stories.SetBatchState(batchId, BatchState::Announced);
  const bool mayBegin = stories.GetBatchState(batchId) == BatchState::Announced && CanBatchStart(batchId);
  if (!mayBegin && !isFirstWord) return std::nullopt;
  return News{batchId, mayBegin};
}

bool BranchStoryManager::CanBatchStart(int batchId) {
  const auto* batch = FindRow<DRMBranchStoryBatch>(batchId);
  return batch && User().MergeLevel() >= batch->UnlockLevel;
}

void BranchStoryManager::Begin(int batchId) {
  BranchStories().SetBatchState(batchId, BatchState::Running);
  if (const DRMBranchStory* first = GetActiveChapter(batchId)) BranchStories().SetChapterId(first->Id);
}

void BranchStoryManager::PlayFirst(const DRMBranchStory& chapter) {
  constexpr int kNoPicture = 0;  // it is in the album, but nobody shows it
  BranchStoryProxy& stories = BranchStories();
  stories.FinishBranchStory(chapter.Id);
  stories.SetSelectChapterID(GetNextChapterId(chapter.BatchId, chapter.Id));
  if (chapter.Section == 0) stories.SetBranchStorySwitchState(chapter.BatchId);
  if (stories.TryReciveReward(chapter.Id)) unshownReward_ = {kNoPicture, GrantAll(RewardOf(chapter))};
}

void BranchStoryManager::Follow(int batchId) {
  BranchStoryProxy& stories = BranchStories();
  stories.ChangeBranchStorySelect(batchId);
  if (const BranchStoryBatchModel* batch = stories.FindBatch(batchId); batch && batch->ChapterID < 1) {
    // A prologue with a text must be read first, because its reward makes the items for all letters
    const DRMBranchStory* prologue = BranchTerms::GetPrologue(batchId);
    const bool isPast = !prologue || stories.GetBranchStoryState(prologue->Id);
    if (isPast) stories.SetChapterId(GetNextChapterId(batchId, GetNextChapterId(batchId, kNoChapter)));
    stories.SetBatchState(batchId, BatchState::Announced);
  } else if (batch) {
    FindLastChapters(batchId);
  }
  EventManager::Instance().NotifyEvent(EventId::BranchStoryChanged, {batchId});
}

// ---- the next chapter

const DRMBranchStory* BranchStoryManager::GetActiveChapter(int batchId) {
  const BranchStoryProxy& stories = BranchStories();
  const BranchStoryBatchModel* batch = stories.FindBatch(batchId);
  BranchTerms::Chapters chapters = BranchTerms::GetBranchStories(batchId);
  std::erase_if(chapters, [](const auto* chapter) { return !BranchTerms::IsWritten(*chapter); });
  if (!batch || chapters.empty()) return nullptr;
  const auto waits = [&](const DRMBranchStory* chapter) {
    return chapter->Id >= batch->ChapterID && !stories.HadReciveReward(chapter->Id);
  };
  const auto next = std::find_if(chapters.begin(), chapters.end(), waits);
  return next == chapters.end() ? chapters.back() : *next;
}

int BranchStoryManager::FindLastChapters(int batchId) {
  const BranchTerms::Chapters chapters = BranchTerms::GetBranchStories(batchId);
  if (chapters.empty()) return kNoChapter;
  BranchStoryProxy& stories = BranchStories();
  const auto first = chapters.begin() + (batchId == kFirstBatch ? 0 : 1);
  const auto next =
      std::find_if(first, chapters.end(), [&](const auto* one) { return !stories.GetBranchStoryState(one->Id); });
  if (next == chapters.end()) return chapters.back()->Id;
  stories.SetSelectChapterID((*next)->Id);
  if (stories.GetBatchState(batchId) == BatchState::Finished) stories.SetBatchState(batchId, BatchState::Running);
  return (*next)->Id;
}

int BranchStoryManager::GetNextChapterId(int batchId, int chapterId) {
  const BranchTerms::Chapters chapters = BranchTerms::GetBranchStories(batchId);
  if (chapters.empty()) return kNoChapter;
  if (chapterId < 1) return chapters.front()->Id;
  const auto last = chapters.end() - 1;
  const auto at = std::find_if(chapters.begin(), last, [=](const auto* one) { return one->Id == chapterId; });
  return (at == last ? *last : at[1])->Id;
}

int BranchStoryManager::GetLastChapterId(int batchId, int chapterId) {
  const BranchTerms::Chapters chapters = BranchTerms::GetBranchStories(batchId);
  if (chapters.empty()) return kNoChapter;
  if (chapterId < 1) return chapters.front()->Id;
  const auto at = std::find_if(chapters.begin(), chapters.end(), [=](const auto* one) { return one->Id == chapterId; });
  if (at == chapters.end()) return kNoChapter;
  return (at == chapters.begin() ? *at : at[-1])->Id;
}

bool BranchStoryManager::HasUnlockChapter(const DRMBranchStory& chapter) {
  return User().MergeLevel() >= BranchTerms::GetUnlockLevel(chapter);
}

bool BranchStoryManager::MayRead(const DRMBranchStory& chapter) {
  if (BranchStories().HadReciveReward(chapter.Id)) return true;
  const DRMBranchStory* next = GetActiveChapter(chapter.BatchId);
  return next && chapter.Id <= next->Id && HasUnlockChapter(chapter);
}

BranchStoryOrderData BranchStoryManager::GetBranchStoryOrder(const DRMBranchStory& chapter) {
  const bool isRead = BranchStories().HadReciveReward(chapter.Id);
  return {chapter.Id, chapter.Id, chapter.Section, isRead ? std::vector<std::string>() : BranchTerms::NeedsOf(chapter)};
}

std::optional<BranchStoryOrderData> BranchStoryManager::GetCurBranchStoryOrder() {
  const int batchId = BranchStories().SelectBatchID();
  if (BranchStories().GetBatchState(batchId) != BatchState::Running) return std::nullopt;
  const DRMBranchStory* next = GetActiveChapter(batchId);
  if (!next || !HasUnlockChapter(*next)) return std::nullopt;
  BranchStoryOrderData order = GetBranchStoryOrder(*next);
  return order.NeedItems.empty() ? std::nullopt : std::optional(std::move(order));
}

bool BranchStoryManager::IsLetterReady() {
  const DRMBranchStory* next = GetActiveChapter(BranchStories().SelectBatchID());
  return next && !BranchStories().HadReciveReward(next->Id) && HasUnlockChapter(*next) &&
         MergeOrderProxy::HasAll(GetBranchStoryOrder(*next).NeedItems);
}

// ---- reading

bool BranchStoryManager::IsInBranchStoryScene() {
  return MainController::CurSceneType() == SceneType::BranchStoryScene;
}

bool BranchStoryManager::IsFromBranchStoryScene() {
  return ProcedureBase::Arrival().from == SceneKey::BranchStory;
}

bool BranchStoryManager::EnterBranchStory(const DRMBranchStory& chapter, std::function<void()> covered) {
  SceneTransition& transition = SceneTransition::Instance();
  if (transition.IsLoading() || !BranchTerms::IsWritten(chapter)) return false;
  TLog::BranchStoryPlay(chapter.BatchId, chapter.Id);
  readingSince_ = TimeUtils::GetTimeStampSeconds();
  const auto change = [this, &chapter, covered = std::move(covered)](const std::string& scene) {
    reading_ = &chapter;
    if (covered) covered();
    ProcedureBase::SwitchScene(scene);
  };
  transition.PerformTransition(SceneKey::BranchStory, 0, change, chapter.Id);
  return true;
}

void BranchStoryManager::ExitBranchStory() {
  if (!reading_ || BranchStories().HadReciveReward(reading_->Id) || !MayRead(*reading_)) return;
  const std::vector<std::string> needs = GetBranchStoryOrder(*reading_).NeedItems;
  if (!MergeOrderProxy::HasAll(needs)) return;  // testers can read letters without the items
  for (const std::string& need : needs) HandOver(need, TLog::ChessUseScene::OnBranchStory);
  Finish(*reading_);
  unshownReward_ = {reading_->Memory, GrantAll(RewardOf(*reading_))};
  TLog::BranchStoryComplete(reading_->BatchId, reading_->Id, TimeUtils::SecondsSince(readingSince_));
}

void BranchStoryManager::Finish(const DRMBranchStory& chapter) {
  BranchStoryProxy& stories = BranchStories();
  stories.FinishBranchStory(chapter.Id);
  stories.TryReciveReward(chapter.Id);
  const int next = GetActiveChapter(chapter.BatchId)->Id;
  stories.SetChapterId(next);
  stories.SetBatchState(chapter.BatchId, stories.HadReciveReward(next) ? BatchState::Finished : BatchState::Running);
}

}  // namespace game
