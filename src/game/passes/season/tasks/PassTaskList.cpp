/*
 * Shows the chosen tasks sorted and under headings, in rows that are copied from a template when
 * needed and then reused. Fresh filters and sorts pointers to the tasks, then moves each heading
 * and row to the end of the parent in turn, which gives their order on the screen.
 */
#include "game/passes/season/tasks/PassTaskList.h"

#include <algorithm>
#include <string_view>
#include <tuple>

namespace game {
namespace {

// The order of the kinds: daily tasks come first, repeatable ones last.
constexpr std::string_view kOrder = "1342";

std::string_view GroupOf(const SeasonTasks& tasks, const GamePassTaskModel& task) {
  const DRGamepassTaskExp* row = tasks.GetConfigByTaskId(task.taskId);
  return row ? std::string_view(row->BigType) : "";
}

bool IsShown(const GamePassTaskModel& task, PassTaskList::Which which) {
  if (which == PassTaskList::All) return true;
  return which == PassTaskList::Waiting ? task.IsWaiting() : !task.isCompleteHide;
}

}  // namespace

void PassTaskList::Fresh(const SeasonTasks& tasks, const std::vector<GamePassTaskModel>& ofToday, Which which) {
  std::vector<const GamePassTaskModel*> shown;
  for (const GamePassTaskModel& task : ofToday) {
    if (tasks.GetConfigByTaskId(task.taskId) && IsShown(task, which)) shown.push_back(&task);
  }
  const auto key = [&](const GamePassTaskModel& task) {
    // Smaller keys come first, and false is less than true: finished tasks lead their kind, then
    // those with a higher `show`. Without a DailyTitle, waiting tasks lead the whole list. A kind
    // that kOrder lacks gives npos and comes last, and the id settles ties.
    return std::tuple(!DailyTitle && !task.IsWaiting(), kOrder.find(GroupOf(tasks, task)), !task.isFinished, -task.show,
                      task.taskId);
  };
  std::sort(shown.begin(), shown.end(), [&](const auto* a, const auto* b) { return key(*a) < key(*b); });

  for (const auto& title : {DailyTitle, SeniorTitle, InfinityTitle}) {
    if (title) title->SetActive(false);
  }
  // Runs to the larger count: with 3 tasks and 5 rows, the last two rows are hidden; with 5 tasks
  // and 3 rows, two are added.
  for (size_t i = 0; i < std::max(shown.size(), rows_.size()); ++i) {
    GamePassExpTaskItem& row = Row(i);
    row.Object().SetActive(i < shown.size());
    if (i >= shown.size()) continue;
    engine::SceneObject* title = TitleOf(GroupOf(tasks, *shown[i]));
    if (title && !title->Active()) {
      title->SetActive(true);
      title->SetLastSibling();
    }
    row.Object().SetLastSibling();
    row.FreshView(tasks, *shown[i]);
  }
}

GamePassExpTaskItem* PassTaskList::Find(int taskId) const {
  // Hidden rows keep the id of their former task, so only active ones count.
  const auto found = std::find_if(rows_.begin(), rows_.end(),
                                  [=](const auto& row) { return row->Object().Active() && row->TaskId() == taskId; });
  return found == rows_.end() ? nullptr : found->Get();
}

GamePassExpTaskItem& PassTaskList::Row(size_t index) {
  // Adds one row at most, so an index may not exceed the number of rows; Fresh keeps to this by
  // counting up from 0.
  if (index == rows_.size()) rows_.emplace_back(*TaskItem->Object().CopyTo(Object()).Get<GamePassExpTaskItem>());
  return *rows_[index];
}

engine::SceneObject* PassTaskList::TitleOf(std::string_view kind) const {
  if (kind == "1") return DailyTitle.Get();
  return kind == "2" ? InfinityTitle.Get() : SeniorTitle.Get();
}

}  // namespace game
