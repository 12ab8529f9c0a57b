#pragma once

#include "engine/ui/graphics/Label.h"
#include "forms/FormsTest.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/player/profile/StatusProxy.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/store/MergePurchaseDialog.h"

namespace game {

/// A player advanced enough for everything in the store. The test decides how many gems they have.
class StoreTest : public FormsTest {
 protected:
  static constexpr double kSlides = 0.8;

  StoreTest() {
    User().SetMergeLevel(10);
    ProxyManager::Get<StatusProxy>()->Model().OrderShowSave.Increase(
        DRCommonConfigHelper::GetDailyOfferGuideOrder().front());
    SetGems(200);
  }

  void Open(MergePurchaseInitData request) {
    MergePurchaseDialog::Open(std::move(request));
    hands_.Wait(kSlides);
  }
  void OpenAt(PurchaseModule module) {
    using Tab = MergePurchaseInitData::Tab;
    Open({.TargetModule = module, .DefaultTab = module == PurchaseModule::Gem ? Tab::Dollar : Tab::Diamond});
  }
  /// Closes the reward dialog and waits for the goods to arrive.
  void Collect() {
    hands_.Wait(0.5);
    hands_.Tap("RewardBtn");
    hands_.Wait(2.5);
  }

  static void SetGems(int count) {
    User().Model().DiamondCount = count;
    User().Save();
  }
  static int Bought(const char* productKey) { return Shop().GetPurchaseItemModel(productKey).PurchaseTimes; }

  engine::SceneObject& Store() { return UIExtension::GetUIForm<MergePurchaseDialog>()->Object(); }
  /// Finds a part by its name, or by a name and the path below it.
  engine::SceneObject& Part(std::string_view path) {
    const size_t slash = path.find('/');
    engine::SceneObject* first = Store().FindInChildren(path.substr(0, slash));
    return slash == path.npos ? *first : *first->Find(path.substr(slash + 1));
  }
  bool Shows(const char* name) { return Part(name).ActiveInTree(); }
  /// Returns the first text in this part.
  std::string TextIn(const char* name) { return Part(name).GetComponentInChildren<engine::Label>()->Text(); }
};

}  // namespace game
