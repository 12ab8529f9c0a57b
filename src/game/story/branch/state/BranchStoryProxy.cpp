/*
 * Changes the saved progress of the side stories and answers questions about it. The constructor
 * converts old saves first, so the other methods find a record for each side story in the table.
 * Progress lives in two places that are kept in step here: one record per side story, and single
 * ids for the story and chapter that the player follows. Pictures are counted apart from both: no
 * entry means not owned, and 0 means owned but not looked at yet.
 */
#include "game/story/branch/state/BranchStoryProxy.h"

#include <algorithm>
#include <utility>

#include "game/analytics/events/StoryEvents.h"
#include "game/core/services/EventManager.h"
#include "game/data/FindRow.h"
#include "game/story/branch/BranchTables.h"
#include "game/story/branch/state/OldBranchSave.h"

namespace game {

BranchStoryProxy::BranchStoryProxy() : ModelProxy(kName) {
  MigrateOldSave(Model());
  Save();
}

void BranchStoryProxy::SetOpenState() {
  if (IsOpen()) return;
  Model().OpenState = 1;
  Save();
}

// ---- side stories

BranchStoryBatchModel* BranchStoryProxy::RecordOf(int batchId) {
  std::vector<BranchStoryBatchModel>& records = Model().BranchStoryBatchData;
  const auto found =
      std::find_if(records.begin(), records.end(), [=](const auto& one) { return one.BatchId == batchId; });
  // The pointer leads into the vector, so it must not be kept across anything that adds records.
  return found == records.end() ? nullptr : &*found;
}

const BranchStoryBatchModel* BranchStoryProxy::FindBatch(int batchId) const {
  return const_cast<BranchStoryProxy*>(this)->RecordOf(batchId);
}

void BranchStoryProxy::SetBatchState(int batchId, BatchState state) {
  Model().BranchStoryBatchState[batchId] = state;
  // MigrateOldSave() reads this id too, to find the record that takes over old progress.
  if (state == BatchState::Finished) Model().LastBatchID = batchId;
  Save();
}

void BranchStoryProxy::Select(int batchId) {
  Model().SelectBatchID = batchId;
  // The selected chapter moves along to where this side story goes on. Without a record, the old
  // chapter stays selected.
  if (const BranchStoryBatchModel* batch = FindBatch(batchId)) Model().SelectChapterID = batch->ChapterID;
  Save();
}

void BranchStoryProxy::ChangeBranchStorySelect(int batchId) {
  if (batchId == SelectBatchID()) return;
  // Must come before Select(), while SelectBatchID() still returns the story that the player
  // leaves.
  TLog::BranchSwitch(SelectBatchID(), batchId);
  if (BranchStoryBatchModel* batch = RecordOf(batchId)) batch->SwitchState = BranchStoryBatchModel::Seen;
  Select(batchId);
}

void BranchStoryProxy::SetBranchStorySwitchState(int batchId) {
  BranchStoryBatchModel* batch = RecordOf(batchId);
  if (!batch) return;
  batch->SwitchState = BranchStoryBatchModel::New;
  Save();
}

bool BranchStoryProxy::IsNewStoryBatch(int batchId) const {
  const BranchStoryBatchModel* batch = FindBatch(batchId);
  return batch && batch->SwitchState == BranchStoryBatchModel::New;
}

bool BranchStoryProxy::IsHaveStoryNewGot() const {
  const std::vector<BranchStoryBatchModel>& records = Model().BranchStoryBatchData;
  return std::any_of(records.begin(), records.end(), [this](const auto& one) { return IsNewStoryBatch(one.BatchId); });
}

void BranchStoryProxy::SetNewMarkDone() {
  if (!IsHaveStoryNewGot()) return;
  for (BranchStoryBatchModel& batch : Model().BranchStoryBatchData) {
    if (batch.SwitchState == BranchStoryBatchModel::New) batch.SwitchState = BranchStoryBatchModel::Seen;
  }
  Save();
}

void BranchStoryProxy::MarkSwitchNoteRead() {
  // Sets the flag and tests its old value in one step, so only the first call saves.
  if (std::exchange(Model().HasOpenedDramaDialog, true)) return;
  Save();
}

// ---- chapters

void BranchStoryProxy::FinishBranchStory(int chapterId) {
  Model().BranchStoryState[chapterId] = true;
  Save();
}

bool BranchStoryProxy::TryReciveReward(int chapterId) {
  if (HadReciveReward(chapterId)) return false;
  Model().BranchStoryRewardState[chapterId] = true;
  const DRMBranchStory* chapter = FindRow<DRMBranchStory>(chapterId);
  BranchStoryBatchModel* batch = chapter ? RecordOf(chapter->BatchId) : nullptr;
  // Chapter ids are compared as an order, so a late reward never moves the story back. With 12 as
  // the last complete chapter, the reward of 11 is marked as given, but the record and the count
  // stay as they are.
  if (batch && batch->LastCompleteChapterID < chapterId) {
    batch->LastCompleteChapterID = Model().ChapterIDCompleted = chapterId;
    // A chapter with Section 0 is completed like the others but not counted.
    if (chapter->Section > 0) ++batch->FinishedChapterAmount;
  }
  Save();
  const int memoryId = DRMBranchStoryHelper::GetMemoryImageConfigId(chapterId);
  // Adding 0 creates a missing entry with the count 0, which marks the picture as owned and new. A
  // picture already looked at 3 times stays at 3.
  if (memoryId > 0) AddPictureWatchCount(memoryId, 0);
  return true;
}

void BranchStoryProxy::SetSelectChapterID(int chapterId) {
  Model().SelectChapterID = chapterId;
  Save();
}

void BranchStoryProxy::SetChapterId(int chapterId) {
  const DRMBranchStory* chapter = FindRow<DRMBranchStory>(chapterId);
  BranchStoryBatchModel* batch = chapter ? RecordOf(chapter->BatchId) : nullptr;
  if (!batch || batch->ChapterID >= chapterId) return;
  batch->ChapterID = chapterId;
  // Progress in a story that the player doesn't follow must not change the selected chapter.
  if (batch->BatchId == SelectBatchID()) Model().SelectChapterID = chapterId;
  Save();
}

bool BranchStoryProxy::TryMarkOrderSeen(int chapterId) {
  if (Model().OrderShowChapterId == chapterId) return false;
  Model().OrderShowChapterId = chapterId;
  Save();
  return true;
}

// ---- pictures

void BranchStoryProxy::AddPictureWatchCount(int memoryId, int times) {
  Model().ImageStatus[memoryId] += times;
  Save();
  EventManager::Instance().NotifyEvent(EventId::MemoryPictureChanged);
}

bool BranchStoryProxy::IsHavePictureNewGot() const {
  const auto& pictures = Model().ImageStatus;
  return std::any_of(pictures.begin(), pictures.end(), [](const auto& one) { return one.second == 0; });
}

bool BranchStoryProxy::IsHavePictureNewGot(int batchId) const {
  const std::vector<int> pictures = DRMergeMemoryConfigHelper::GetMemoryIdsByBatchId(batchId);
  // A picture that the player doesn't have gives -1, not 0, so it doesn't count as new.
  return std::any_of(pictures.begin(), pictures.end(), [this](int id) { return IsPictureNew(id); });
}

}  // namespace game
