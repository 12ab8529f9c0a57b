#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "game/data/rows/StoryRows.h"

namespace game {

/// The player's story line, which is the order of their chapters, and the current chapter in it. Both are saved in the
/// profile. -1 stands for no chapter.
class StoryLineManager : public engine::Singleton<StoryLineManager> {
 public:
  /// Needs the profile. Chooses a line for a new player, and adds the table's new chapters to an existing one.
  StoryLineManager();

  /// Moves on to the next chapter. Does nothing at the end of the line.
  void SwitchNextPart();
  /// Makes a chapter the current one.
  void UpdateStoryLine(int storyPartID);
  /// Updates the line after a log-in has replaced the profile.
  void UpateStoryLineAfterLogin(int chapterId, int storyLineID);
  static void ReplaceSotryLineHistroy(std::vector<int> chapters);

  // The rows of the current, next and previous chapter, or nullptr if there is none
  const DRStoryTaskDB* CurrentStoryLineDB() const { return current_; }
  const DRStoryTaskDB* NextStoryLineDB() const { return next_; }
  /// The chapter that was played before the current one.
  const DRStoryTaskDB* LastStoryLineDB() const { return last_; }
  static const DRStoryTaskDB* GetStoryPart(int partID);

  /// Returns the id of the next chapter: the first one if `chapterID` is not in the line, -1 if it is the last.
  int FindNextId(int chapterID) const;
  int FindPreId(int chapterID) const;
  /// Whether a chapter is the first one of the line. Without `chapter`, asks about the current one.
  bool IsFirstChapter(const DRStoryTaskDB* chapter = nullptr) const;
  bool IsLastChapter(const DRStoryTaskDB* chapter = nullptr) const;
  /// Returns the id of the line's last chapter.
  static int LastChapterFileID();
  /// Returns the chapter's place in the line, from 0.
  static int IndexOfStoryConfig(int chapterID);
  static std::vector<int> GetChapterListInConfigBeforeChapter(int chapter);

  /// Returns the ids of the line for analytics, such as "30001_30002_".
  std::string GetStoryId() const;
  /// Tells StoryRecorder where the current chapter is in the story.
  void UpdateRecorder() const;
  /// Returns the ids of the chapters played so far for testers, such as "30001-30002".
  static std::string StroyLineHistoryStr();
  /// Returns nothing if the chapter has no file.
  static std::optional<std::vector<int>> GetChapterTaskIds(int chapter);
  /// Returns which reward a finished chapter gives, from 1, or 0 for none.
  int ChapterRewardIndex(int chapter) const;

 private:
  void CreateLineConfig();
  void ContinueLine();
  void ChooseLine();
  /// Builds the line of a profile that is older than story lines.
  void MigrateOldProfile();
  void NumberRewards();

  bool isInitialized_ = false;
  const DRStoryTaskDB *current_ = nullptr, *next_ = nullptr, *last_ = nullptr;
  std::map<int, int> rewards_;
};

}  // namespace game
