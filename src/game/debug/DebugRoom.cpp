// Tools for testers. bot/ plays the whole game by itself: AutoRunGame finds out which screen is open and does what a
// player would do there, while PlayDiary records the player's progress minute by minute. console/ is the testers' desk
// and board/ the test counter. Both open from buttons that appear with --set test=1. Each button on them is one
// TesterAction in a table.

#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/debug/board/MergeDebugDialog.h"
#include "game/debug/console/DebugDialog.h"
#include "game/orders/MergeOrderProxy.h"

void game::Rooms::Debug() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<DebugDialog>();
  forms.Add<MergeDebugDialog>();

  Moments::Instance().Register("MergeDebugDialog::ForgetOrders", [] { game::Orders().lstAddOrders.clear(); });
}
