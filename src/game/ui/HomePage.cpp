#include "game/ui/HomePage.h"

#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {

HomePage* HomePage::Find() {
  return UIExtension::GetUIForm<HomePage>(UIFormType::UIMainForm);
}

}  // namespace game
