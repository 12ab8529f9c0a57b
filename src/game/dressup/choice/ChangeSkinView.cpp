#include "game/dressup/choice/ChangeSkinView.h"

#include "game/core/StandIn.h"

namespace game {

void ChangeSkinView::RouteToSkinView(const DressUpSectionModel&) {
  StandIn();
}

void ChangeSkinView::ChangeAgain(const DressUpSectionModel&) {
  StandIn();
}

void ChangeSkinView::CloseSkinView() {
  StandIn();
}

std::vector<engine::SceneObject*> ChangeSkinView::GetTaskSkinCells() const {
  StandIn();
  return {};
}

}  // namespace game
