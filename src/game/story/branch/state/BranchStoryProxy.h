#pragma once

#include "game/player/saving/ProxyManager.h"
#include "game/story/branch/state/BranchStoryModel.h"

namespace game {

/// The player's progress in the side stories, and the pictures in their album. Every function that changes something
/// saves it.
class BranchStoryProxy : public ModelProxy<BranchStoryModel> {
 public:
  static constexpr const char* kName = "BranchStoryProxy";

  BranchStoryProxy();

  /// Whether the saved state is of that version or an older one.
  bool InVersion(int version) const { return version >= Model().version; }
  /// Whether the player has heard of the side stories.
  bool IsOpen() const { return Model().OpenState > 0; }
  void SetOpenState();

  // Side stories

  /// Returns nullptr if the table has no such side story.
  const BranchStoryBatchModel* FindBatch(int batchId) const;
  BatchState GetBatchState(int batchId) const { return Model().BranchStoryBatchState.Get(batchId); }
  void SetBatchState(int batchId, BatchState state);
  /// The side story that the player follows, or -1.
  int SelectBatchID() const { return Model().SelectBatchID; }
  void Select(int batchId);
  /// Called when the player switches to another side story.
  void ChangeBranchStorySelect(int batchId);

  void SetBranchStorySwitchState(int batchId);
  bool IsNewStoryBatch(int batchId) const;
  bool IsHaveStoryNewGot() const;
  /// Removes all marks of new stories once the player has seen the list.
  void SetNewMarkDone();
  /// Remembers that the player has read the note about switching stories.
  void MarkSwitchNoteRead();

  // Chapters

  /// Marks the chapter as played.
  void FinishBranchStory(int chapterId);
  bool GetBranchStoryState(int chapterId) const { return Model().BranchStoryState.Get(chapterId); }
  /// Whether the chapter has given its reward.
  bool HadReciveReward(int chapterId) const { return Model().BranchStoryRewardState.Has(chapterId); }
  /// Marks the reward as given and adds the chapter's picture to the album. Returns false if that was done before.
  bool TryReciveReward(int chapterId);
  void SetSelectChapterID(int chapterId);
  /// Sets the chapter at which its side story goes on. Never moves back.
  void SetChapterId(int chapterId);
  /// Returns true when a chapter's order is seen at the counter for the first time.
  bool TryMarkOrderSeen(int chapterId);

  // Pictures

  void AddPictureWatchCount(int memoryId, int times);
  bool IsPictureGot(int memoryId) const { return Model().ImageStatus.Has(memoryId); }
  /// Returns how often the player has looked at the picture, or -1 if they don't have it.
  int GetPictureWatchCount(int memoryId) const { return Model().ImageStatus.Get(memoryId, -1); }
  /// Whether the player has the picture but never looked at it.
  bool IsPictureNew(int memoryId) const { return GetPictureWatchCount(memoryId) == 0; }
  /// Whether the player never looked at one of the pictures: of any side story, or of this one.
  bool IsHavePictureNewGot() const;
  bool IsHavePictureNewGot(int batchId) const;

 private:
  BranchStoryBatchModel* RecordOf(int batchId);
};

inline BranchStoryProxy& BranchStories() {
  return *ProxyManager::Get<BranchStoryProxy>();
}

}  // namespace game
