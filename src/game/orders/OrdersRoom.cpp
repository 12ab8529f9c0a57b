// The guests at the counter. MergeOrderProxy decides who comes, OrderTerms tells what an order asks for and pays, and
// Serving books everything that happens when it is served. MergeOrderUI is the bar above the board.

#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/daily/OrderDailyChallenge.h"
#include "game/orders/daily/OrderDailyChallengeTip.h"
#include "game/orders/dialogs/MergeItemDialog.h"
#include "game/orders/dialogs/MergeOrderGuessDialog.h"
#include "game/orders/dialogs/OrderTimeLimitRewardDialog.h"

void game::Rooms::Orders() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<MergeItemDialog>();
  forms.Add<OrderTimeLimitRewardDialog>();
  forms.Add<MergeOrderGuessDialog>();
  forms.Add<OrderDailyChallenge>();
  forms.Add<OrderDailyChallengeTip>();
  ProxyManager::Instance().Register<MergeOrderProxy>();

  Moments& moments = Moments::Instance();
  moments.Register("MergeOrderProxy::CheckDynamicOrderCreateTooEarly",
                   [] { game::Orders().Dynamic().CheckDynamicOrderCreateTooEarly(); });
  moments.Register("DirectDoneMergeOrderMgr::OnEnterMergeScene",
                   [] { game::Orders().SubOrderManager().OnEnterMergeScene(); });
}
