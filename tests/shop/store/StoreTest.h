#pragma once

#include "engine/ui/graphics/Label.h"
#include "forms/FormsTest.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/player/profile/StatusProxy.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/store/MergePurchaseDialog.h"

namespace game {

/// A player who has come far enough for everything in the store. He has as many gems as a test gives him.
class StoreTest : public FormsTest {
 protected:
  static constexpr double kSlides = 0.7;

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
  /// The player has seen his goods.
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
  /// By its name, or by the name of something above it and the way from there.
  engine::SceneObject& Part(std::string_view path) {
    const size_t slash = path.find('/');
    engine::SceneObject* first = Store().FindDeep(path.substr(0, slash));
    return slash == path.npos ? *first : *first->Find(path.substr(slash + 1));
  }
  bool Shows(const char* name) { return Part(name).ActiveInTree(); }
  /// Of the first text in that part.
  std::string TextIn(const char* name) { return Part(name).GetFirstBelow<engine::Label>()->Text(); }
};

}  // namespace game
