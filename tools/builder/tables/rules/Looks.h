#pragma once

#include <string>
#include <vector>

#include "builder/tables/rules/Rules.h"

namespace builder {

/// A part of a person or room that tasks change.
struct Slot {
  FIELDS((int, Id), (int, SceneType), (int, Type), (std::string, Name), (int, Part), (int, Sound))
  bool IsRoom() const { return SceneType >= 2; }
};

/// How the looks of tasks follow from the task: look 12 is the second of task 1 and is drawn as "hair/hair1-02".
class TaskLooks {
 public:
  explicit TaskLooks(const Sources& sources);

  static int ChapterOf(int taskId) { return std::max(1, taskId / 100); }
  /// None for tasks that have a screen of their own.
  const Slot* SlotOf(const game::DRTaskList& task) const;
  /// "" for a look that is no drawing.
  std::string SkinOf(const game::DRTaskList& task, int look) const;
  std::string PictureOf(const game::DRTaskList& task, int look) const;

 private:
  fs::path file_;
  std::vector<Slot> slots_;
  std::vector<game::DRSkinList> special_;
};

}  // namespace builder
