#include "game/tasks/cells/TabBarBtn.h"

#include "game/core/LocalText.h"
#include "game/data/FindRow.h"
#include "game/tasks/DressUpManager.h"

namespace game {

void TabBarBtn::Selected(bool isSelect) {
  BgImage->SetAlpha(isSelect ? 1 : 0);
  const DressUpLevelConfigModel* chapter = DressUpManager::Instance().CurrentConfigModel();
  const DRCharacters* person = chapter ? FindRow<DRCharacters>(chapter->characterID) : nullptr;
  if (!person) return;
  Title->SetText(LocalText(person->IsHuman ? HumanText : RoomText));
  if (!person->IsHuman) {
    Icon->SetPicture(isSelect ? RoomOfficeSelect : RoomOfficeDeselect);
  } else if (!person->IsFemale && !ManSelectedSprite.empty() && !ManDeselectSprite.empty()) {
    Icon->SetPicture(isSelect ? ManSelectedSprite : ManDeselectSprite);
  } else {
    Icon->SetPicture(isSelect ? SelectedSprite : DeselectSprite);
  }
}

}  // namespace game
