#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "game/data/rows/StoryRows.h"

namespace game {

/// The side stories: which one the player follows, which chapter comes next in it, and what reading one brings. A
/// letter asks for things from the counter; they change hands when it was read to its end for the first time, together
/// with its reward and its picture. Reading again changes nothing.
class BranchStoryManager : public engine::Singleton<BranchStoryManager> {
 public:
  /// What home has to tell of a side story: that it may begin now, or only that it will.
  struct News {
    int batchId = 0;
    bool mayBegin = false;
  };

  /// One that has grown since the player finished it goes on; whoever missed its prologue is invited again.
  static void Init();
  /// The game has side stories for this player.
  static bool IsOn();

  // Whether something begins

  /// None while nothing does. Who follows no story yet follows that one from now on.
  static std::optional<News> CheckStart();
  static bool CanBatchStart(int batchId);
  static void Begin(int batchId);
  /// The player changes to another one. Home asks whether it begins, if it never has.
  static void Follow(int batchId);

  // The next chapter

  /// The first whose reward waits, or the last one of all; none for a story without chapters.
  static const DRMBranchStory* GetActiveChapter(int batchId);
  /// The player's level is high enough.
  static bool HasUnlockChapter(const DRMBranchStory& chapter);
  /// He has come to it, or read it before.
  static bool MayRead(const DRMBranchStory& chapter);
  /// What it still asks for: nothing once it has been read.
  static std::vector<std::string> GetBranchStoryOrder(const DRMBranchStory& chapter);
  /// The letter that asks for things at the counter now, or none.
  static const DRMBranchStory* ChapterAtCounter();
  /// Something of the story that he follows can be read now.
  static bool IsLetterReady();

  // Reading

  /// What a chapter has brought that was read for the first time. It is given already; home shows it.
  struct Brought {
    int memoryId = 0;
    std::function<void()> showReward;
  };

  /// `covered` is called behind the curtain. False on the way to another scene.
  bool EnterBranchStory(const DRMBranchStory& chapter, std::function<void()> covered = {});
  /// What is being read, or was last; none before.
  const DRMBranchStory* CurBranchModel() const { return reading_; }
  /// It was read to its end.
  void ExitBranchStory();
  bool HasBrought() const { return brought_.showReward != nullptr; }
  /// Once.
  Brought TakeBrought() { return std::exchange(brought_, {}); }

 private:
  friend class Singleton<BranchStoryManager>;
  BranchStoryManager() = default;
  ~BranchStoryManager() = default;
  static int FindNewBatch();
  static void Finish(const DRMBranchStory& chapter);

  const DRMBranchStory* reading_ = nullptr;
  int64_t readingSince_ = 0;
  Brought brought_;
};

}  // namespace game
