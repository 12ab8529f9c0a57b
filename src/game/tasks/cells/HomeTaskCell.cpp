#include "game/tasks/cells/HomeTaskCell.h"

namespace game {

void HomeTaskCell::RefreshUI(const DressUpSectionModel& model) {
  cellData_ = model;
  ContenImage->SetPicture(model.task->SpriteName);
}

void HomeTaskCell::Click() {
  if (clickAction_ && cellData_.task) clickAction_(cellData_);
}

}  // namespace game
