#include "game/guides/home/NewUserGuideUI.h"

#include "game/core/StandIn.h"

namespace game {

bool NewUserGuideUI::IsShowing() {
  StandIn();
  return false;
}

bool NewUserGuideUI::CloseGuide(Step) {
  StandIn();
  return false;
}

void NewUserGuideUI::ShowTaskGuide1() {
  StandIn();
}

void NewUserGuideUI::ShowTaskGuide2() {
  StandIn();
}

void NewUserGuideUI::ShowTaskItemGuide1() {
  StandIn();
}

void NewUserGuideUI::ShowTaskItemGuide2() {
  StandIn();
}

void NewUserGuideUI::ShowThreeMatchGuide1() {
  StandIn();
}

}  // namespace game
