#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "game/data/rows/StoryRows.h"

namespace game {

/// The chapters that the player plays, in their order, and where in them the player is. All of it is kept in the
/// profile; -1 stands for no chapter.
class StoryLineManager : public engine::Singleton<StoryLineManager> {
 public:
  /// The profile is there. Chooses a line for a new player, and gives an old one what the table has added.
  StoryLineManager();

  /// At the end of the line nothing changes.
  void SwitchNextPart();
  /// Makes a chapter the current one.
  void UpdateStoryLine(int storyPartID);
  /// The account has brought another profile.
  void UpateStoryLineAfterLogin(int chapterId, int storyLineID);
  static void ReplaceSotryLineHistroy(std::vector<int> chapters);

  // Rows of the chapters; none where there is none
  const DRStoryTaskDB* CurrentStoryLineDB() const { return current_; }
  const DRStoryTaskDB* NextStoryLineDB() const { return next_; }
  /// The one that was played before.
  const DRStoryTaskDB* LastStoryLineDB() const { return last_; }
  static const DRStoryTaskDB* GetStoryPart(int partID);

  /// The first of the line for a chapter that is not in it.
  int FindNextId(int chapterID) const;
  int FindPreId(int chapterID) const;
  bool IsFirstChapter() const;
  bool IsLastChapter() const;
  /// Its place in the line, from 0.
  static int IndexOfStoryConfig(int chapterID);
  static std::vector<int> GetChapterListInConfigBeforeChapter(int chapter);

  /// "30001_30002_", for the records.
  std::string GetStoryId() const;
  /// The current chapter begins.
  void TellRecorder() const;
  /// "30001-30002", for testers.
  static std::string StroyLineHistoryStr();
  /// None for a chapter without a file.
  static std::optional<std::vector<int>> GetChapterTaskIds(int chapter);
  /// Which reward a finished chapter has, from 1; 0 for none.
  int ChapterRewardIndex(int chapter) const;

 private:
  void CreateLineConfig();
  void ContinueLine();
  void ChooseLine();
  /// From the time before there were lines.
  void TakeOverChapters();
  void NumberRewards();

  bool isInitialized_ = false;
  const DRStoryTaskDB *current_ = nullptr, *next_ = nullptr, *last_ = nullptr;
  std::map<int, int> rewards_;
};

}  // namespace game
