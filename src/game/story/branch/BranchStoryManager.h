#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/rows/StoryRows.h"
#include "game/player/rewards/Flight.h"
#include "game/story/branch/state/BranchStoryModel.h"

namespace game {

/// A side story as the list of all stories shows it.
struct BranchStoryBatch {
  int BatchID = 0;
  const BranchStoryBatchModel* Model = nullptr;
  const DRMBranchStoryBatch* Config = nullptr;
  bool hasUnlock = false, hasDone = false, hasSelect = false;
  int MaxChapterAmount = 0;  ///< without the prologue
};

/// What a chapter of a side story asks for at the counter.
struct BranchStoryOrderData {
  int ChapterId = 0, OrderId = 0, Section = 0;
  std::vector<std::string> NeedItems;  ///< an id for each piece
};

/// The side stories: which one the player follows, which chapter comes next, and what reading a chapter gives. A letter
/// asks for items from the counter. When it is read to its end for the first time, it takes them and gives its reward
/// and its picture. Reading it again changes nothing. The chapter with which a story begins gives its reward at once.
class BranchStoryManager : public engine::Singleton<BranchStoryManager> {
 public:
  /// News about a side story for the player at home: it may begin now, or it will later.
  struct News {
    int batchId = 0;
    bool mayBegin = false;
  };

  /// Continues finished side stories that have new chapters.
  static void Init();
  /// Whether the player gets side stories.
  static bool IsOn();

  static std::vector<BranchStoryBatch> GetBranchStoryBatches();

  // Starting a story

  /// Returns the side story that may begin or is newly announced, if any. A player who follows no story yet now follows
  /// that one.
  static std::optional<News> CheckStart();
  /// Like CheckStart(), but only tells of stories that the player hasn't heard of.
  static std::optional<News> CheckNewBatch();
  static bool CanBatchStart(int batchId);
  static void Begin(int batchId);
  /// Called behind the curtain when a story begins with this chapter. It counts as played from now on.
  void PlayFirst(const DRMBranchStory& chapter);
  /// Makes the player follow another side story. One that was never begun goes on after its prologue, and home offers
  /// to begin it.
  static void Follow(int batchId);

  // The next chapter

  /// Returns the first chapter that still has a reward to give, or the last one if there is none. Returns nullptr for a
  /// story without chapters.
  static const DRMBranchStory* GetActiveChapter(int batchId);
  /// Selects the first chapter that was never played, and lets a finished story go on there. Returns its id, or that of
  /// the last chapter if all were played. Only the first story counts its prologue.
  static int FindLastChapters(int batchId);
  /// Returns the id of the chapter after this one. The last chapter is followed by itself.
  static int GetNextChapterId(int batchId, int chapterId);
  /// Returns the id of the chapter before this one, or -1 if the story has no such chapter. The first chapter follows
  /// itself.
  static int GetLastChapterId(int batchId, int chapterId);
  /// Whether the player's level is high enough.
  static bool HasUnlockChapter(const DRMBranchStory& chapter);
  /// Whether the player has reached the chapter or read it before.
  static bool MayRead(const DRMBranchStory& chapter);
  /// Returns what the chapter asks for: nothing once it has been read.
  static BranchStoryOrderData GetBranchStoryOrder(const DRMBranchStory& chapter);
  /// Returns the order of the letter that asks for items at the counter now, if any.
  static std::optional<BranchStoryOrderData> GetCurBranchStoryOrder();
  /// Whether the next letter of the player's story can be read now.
  static bool IsLetterReady();

  // Reading

  static bool IsInBranchStoryScene();
  static bool IsFromBranchStoryScene();

  /// What a chapter has given when it was read for the first time. The player already has it; home only shows it.
  struct UnshownReward {
    int memoryId = 0;
    GrantedRewards rewards;
  };

  /// Opens a chapter. `covered` is called behind the curtain. Returns false if another scene is already loading.
  bool EnterBranchStory(const DRMBranchStory& chapter, std::function<void()> covered = {});
  /// The chapter that is being read or was read last, or nullptr.
  const DRMBranchStory* CurBranchModel() const { return reading_; }
  /// Takes the items and gives the reward, if the current chapter was read to its end for the first time.
  void ExitBranchStory();
  bool HasUnshownReward() const { return unshownReward_.has_value(); }
  /// Returns what is still to be shown, and forgets it.
  std::optional<UnshownReward> TakeUnshownReward() { return std::exchange(unshownReward_, std::nullopt); }

 private:
  friend class Singleton<BranchStoryManager>;
  BranchStoryManager() = default;
  ~BranchStoryManager() = default;
  static int GetNewBatchId();
  static std::optional<News> CheckState(int batchId);
  static void Finish(const DRMBranchStory& chapter);

  const DRMBranchStory* reading_ = nullptr;
  sys_seconds readingSince_;
  std::optional<UnshownReward> unshownReward_;
};

}  // namespace game
