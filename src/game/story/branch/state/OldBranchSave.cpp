/*
 * Brings a loaded save into the form that BranchStoryProxy works with. It first settles the
 * version, then adds missing records, cleans up the selected story, moves progress from the single
 * old ids into the records, and at last gives pictures for chapters already passed. The order
 * matters, as each later step reads what earlier ones wrote. It runs whenever the proxy is
 * created, so each step leaves data that is already converted alone.
 */
#include "game/story/branch/state/OldBranchSave.h"

#include <algorithm>

#include "game/data/FindRow.h"
#include "game/story/branch/BranchTables.h"
#include "game/story/branch/BranchTerms.h"

namespace game {
namespace {

constexpr int kNone = -1;

void AddRecords(BranchStoryModel& model) {
  std::vector<BranchStoryBatchModel>& records = model.BranchStoryBatchData;
  for (const DRMBranchStoryBatch* batch : All<DRMBranchStoryBatch>()) {
    const auto isIt = [batch](const BranchStoryBatchModel& one) { return one.BatchId == batch->Id; };
    // Existing records keep their progress. Only side stories that are new in the table get an
    // empty one.
    if (std::none_of(records.begin(), records.end(), isIt)) records.push_back({.BatchId = batch->Id});
  }
}

// ---- saves from when there was only one side story

constexpr int kOnlyBatch = 1, kPrologue = 31000, kFirstLetter = 31001;

// Sets the record to the chapter after the completed one. With chapters 10, 11 and 12 and 11
// completed, `at` is at index 1, so the record goes on at 12 and its count grows by 1.
void ContinueAfter(int completed, BranchStoryBatchModel& record) {
  const BranchTerms::Chapters chapters = BranchTerms::GetBranchStories(kOnlyBatch);
  if (!chapters.empty()) {
    const auto last = chapters.end() - 1;
    // The search leaves out the last chapter, so `at + 1` exists whenever something is found.
    // Otherwise the record stays at the last chapter.
    const auto at = std::find_if(chapters.begin(), last, [=](const auto* one) { return one->Id == completed; });
    record.ChapterID = (at == last ? *last : *(at + 1))->Id;
    record.FinishedChapterAmount += static_cast<int>(at - chapters.begin());
  }
  record.LastCompleteChapterID = completed;
}

void TakeOver(BranchStoryModel& model, BranchStoryBatchModel& record) {
  const int completed = model.ChapterIDCompleted;
  if (completed == kNone && model.ChapterID == kFirstLetter) {
    record.SwitchState = BranchStoryBatchModel::Seen;
    record.ChapterID = model.SelectChapterID = kFirstLetter;
    record.LastCompleteChapterID = kPrologue;
  } else if (completed != kNone && completed != record.LastCompleteChapterID && record.ChapterID < 1) {
    // Only a record without a chapter of its own gets here, so the count isn't added again at the
    // next start.
    record.SwitchState = BranchStoryBatchModel::Seen;
    ContinueAfter(completed, record);
  }
}

// ---- saves from when chapters had no pictures

void GiveOldUserImage(BranchStoryModel& model) {
  for (const BranchStoryBatchModel& record : model.BranchStoryBatchData) {
    const auto isPast = [&](const DRMBranchStory& chapter) {
      return chapter.BatchId == record.BatchId && chapter.Id < record.ChapterID;
    };
    // The bare index creates a missing entry with the count 0, so the picture is owned and new.
    // Existing counts stay.
    for (const int picture : DRMBranchStoryHelper::GetMemoryImgs(isPast)) model.ImageStatus[picture];
  }
  model.OldUserImageStatusInitialized = true;
}

}  // namespace

void MigrateOldSave(BranchStoryModel& model) {
  constexpr int kOld = 1, kNew = 2;
  // A save without a version counts as old if a chapter has already given its reward. The result
  // is stored, so later rewards don't change it.
  if (model.version == kNone) model.version = model.BranchStoryRewardState.Empty() ? kNew : kOld;
  AddRecords(model);
  if (model.SelectBatchID == kNone) model.SelectBatchID = model.BatchID;
  if (!FindRow<DRMBranchStoryBatch>(model.SelectBatchID)) model.SelectBatchID = kNone;
  const bool hadOne = model.BatchID == kOnlyBatch || model.LastBatchID == kOnlyBatch;
  for (BranchStoryBatchModel& record : model.BranchStoryBatchData) {
    // Must come before the next check, which copies the LastCompleteChapterID that TakeOver() may
    // have just set.
    if (hadOne && (record.BatchId == model.BatchID || record.BatchId == model.LastBatchID)) TakeOver(model, record);
    if (record.BatchId == model.SelectBatchID && model.ChapterIDCompleted < 0 && model.ChapterID > 0) {
      model.ChapterIDCompleted = record.LastCompleteChapterID;
    }
  }
  // Needs the ChapterID of each record, so it has to wait until the loop has filled them.
  if (!model.OldUserImageStatusInitialized) GiveOldUserImage(model);
}

}  // namespace game
