// What testers need. bot/ plays the whole game by itself: AutoRunGame looks where the game is and does what a person
// would do there, and PlayDiary tells how that person fared, minute by minute. console/ is the testers' desk and board/
// the test counter, both behind a button that shows with --set test=1: a button there is a row of a table,
// TesterAction.

#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/debug/board/MergeDebugDialog.h"
#include "game/debug/console/DebugDialog.h"

void game::Rooms::Debug() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<DebugDialog>();
  forms.Add<MergeDebugDialog>();
}
