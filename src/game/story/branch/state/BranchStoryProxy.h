#pragma once

#include "game/player/saving/ProxyManager.h"
#include "game/story/branch/state/BranchStoryModel.h"

namespace game {

/// How far the player is in the side stories, and which pictures they have left in his album. Every function that
/// changes something saves it.
class BranchStoryProxy : public ModelProxy<BranchStoryModel> {
 public:
  static constexpr const char* kName = "BranchStoryProxy";

  BranchStoryProxy();

  /// Whether the saved state is of that version or an older one.
  bool InVersion(int version) const { return version >= Model().version; }
  /// He has heard that there are side stories.
  bool IsOpen() const { return Model().OpenState > 0; }
  void SetOpen();

  // Side stories

  /// None for one that is in no table.
  const BranchStoryBatchModel* FindBatch(int batchId) const;
  BatchState GetBatchState(int batchId) const { return Model().BranchStoryBatchState.Get(batchId); }
  void SetBatchState(int batchId, BatchState state);
  /// The one that he follows; -1 for none.
  int Selected() const { return Model().SelectBatchID; }
  void Select(int batchId);
  /// He has chosen another one.
  void ChangeBranchStorySelect(int batchId);

  void MarkNew(int batchId);
  bool IsNewStoryBatch(int batchId) const;
  bool IsHaveStoryNewGot() const;
  /// He has looked at the list.
  void SetNewMarkDone();
  /// Nobody needs to explain it to him again.
  void KnowsDramaDialog();

  // Chapters

  /// It was read to its end once, and has paid.
  bool HadReciveReward(int chapterId) const { return Model().BranchStoryRewardState.Has(chapterId); }
  /// True for the first time only, which counts and brings the chapter's picture.
  bool TryReciveReward(int chapterId);
  /// There the side story of that chapter goes on; never back.
  void SetChapterId(int chapterId);
  /// True for a chapter whose order was not yet seen at the counter.
  bool SeesOrderOf(int chapterId);

  // Pictures

  void AddPictureWatchCount(int memoryId, int times);
  bool IsPictureGot(int memoryId) const { return Model().ImageStatus.Has(memoryId); }
  /// He has it, and never looked at it.
  bool IsPictureNew(int memoryId) const { return Model().ImageStatus.Get(memoryId, 1) == 0; }
  /// One was never looked at: any, or one of that side story.
  bool IsHavePictureNewGot() const;
  bool IsHavePictureNewGot(int batchId) const;

 private:
  BranchStoryBatchModel* RecordOf(int batchId);
};

inline BranchStoryProxy& BranchStories() {
  return *ProxyManager::Get<BranchStoryProxy>();
}

}  // namespace game
