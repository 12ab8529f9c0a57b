#include "game/dressup/wardrobe/WardrobeTabItem.h"

#include "engine/ui/layout/RequirePart.h"

namespace game {

void WardrobeTabItem::Show(bool isWoman, bool isChosen) {
  Icon->SetPicture(isWoman || MaleIcon.empty() ? FemaleIcon : MaleIcon);
  engine::RequirePart<engine::Image>(Object()).SetAlpha(isChosen ? 1 : 0);
  IsNew->Refresh();
}

}  // namespace game
