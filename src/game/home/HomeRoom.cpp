#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/home/UIDressMainForm.h"
#include "game/home/UIMainForm.h"

void game::Rooms::Home() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<UIMainForm>();
  forms.Add<UIDressMainForm>();
}
