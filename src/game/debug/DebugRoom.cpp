#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/debug/board/MergeDebugDialog.h"
#include "game/debug/console/DebugDialog.h"

void game::Rooms::Debug() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<DebugDialog>();
  forms.Add<MergeDebugDialog>();
}
