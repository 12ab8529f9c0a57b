#include "game/chapter/DressUpLevelConfigModel.h"

namespace game {

int DressUpLevelConfigModel::TaskCount() const {
  size_t count = 0;
  for (const DressUpLevelConfigSectionModel& section : sections) count += section.list.size();
  return static_cast<int>(count);
}

std::vector<int> DressUpLevelConfigModel::TaskIds() const {
  std::vector<int> ids;
  for (const DressUpLevelConfigSectionModel& section : sections) {
    for (const DressUpLevelConfigRowModel& row : section.list) ids.push_back(row.taskId);
  }
  return ids;
}

}  // namespace game
