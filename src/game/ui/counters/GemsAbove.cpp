#include "game/ui/counters/GemsAbove.h"

#include "game/ui/AtCounter.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {

void GemsAbove::Show(bool mayPay) {
  Object().SetActive(mayPay && AtCounter::Instance().IsOpen() &&
                     !UIExtension::HasUIForm(UIFormType::MergePurchaseDialog));
}

}  // namespace game
