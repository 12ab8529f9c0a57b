#include "game/ui/counters/GemsAbove.h"

#include "game/merge/screens/MergeGameScene.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {

void GemsAbove::Show(bool mayPay) {
  Object().SetActive(mayPay && MergeGameScene::IsOpen() && !UIExtension::HasUIForm(UIFormType::MergePurchaseDialog));
}

}  // namespace game
