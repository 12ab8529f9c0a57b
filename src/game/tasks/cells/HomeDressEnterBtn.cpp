#include "game/tasks/cells/HomeDressEnterBtn.h"

#include "game/player/profile/UserProxy.h"

namespace game {

void HomeDressEnterBtn::RefreshUI() {
  const DRCharacters* person = User().GetCurrentDRCharacter();
  icon->SetPicture(!person || person->IsHuman ? ClothSprite : RoomSprite);
}

}  // namespace game
