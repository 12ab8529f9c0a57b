#include "game/tasks/shortage/IAPTaskUnlockDialogExp3.h"

#include <memory>
#include <utility>

#include "engine/scene/Every.h"
#include "engine/ui/Group.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/AdEvents.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/analytics/events/WalletEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/shop/grants/IAPLockTaskHelper.h"
#include "game/ui/HomePage.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {
void IAPTaskUnlockDialogExp3::Open(IAPTaskUnlockDialogExp3Data data) {
  UIExtension::OpenUIForm(UIFormType::IAPTaskUnlockDialogExp3,
                          std::make_shared<IAPTaskUnlockDialogExp3Data>(std::move(data)), true);
}

engine::Value IAPTaskUnlockDialogExp3::Sample() {
  return std::make_shared<IAPTaskUnlockDialogExp3Data>(
      IAPTaskUnlockDialogExp3Data{.CloseAction = [](bool) {}, .Sprite = "wear/dress/dress1-03"});
}

void IAPTaskUnlockDialogExp3::BeforeScaleAnimation(const engine::Value& userData) {
  ValueArea->SetActive(!HomePage::Find());
  DelayAction(0, [this] { HomePage::HighlightLiveAndDiamondBar(SortingOrder() + 1, FormId()); });
  JLAdManager::UpdateAdBlock();
  Start(engine::Every(1, [this] { UpdateAdButton(); }));
  if (AdButton->Active()) TLog::AdUiShow(AdsTuKey::kMakeuptaskItemchoose);
  if (const auto data = userData.Object<IAPTaskUnlockDialogExp3Data>()) MidImage->SetPicture(data->Sprite);
  DiamondText->SetText(engine::ToText(IAPLockTaskHelper::GetUnlockDiamondCount()));
}

bool IAPTaskUnlockDialogExp3::Offers(int skinId) const {
  const auto data = UserData().Object<IAPTaskUnlockDialogExp3Data>();
  return data && data->SkinId == skinId;
}

// An ad may be loaded while the dialog is open.
void IAPTaskUnlockDialogExp3::UpdateAdButton() {
  const bool isReady = ABTestHelper::Instance().NoAdRetryRequestExceptDoubleMachine() ||
                       JLAdManager::Instance().HasCachedAds(ADType::Reward);
  AdButton->SetActive(!JLAdManager::BlockAds());
  AdMaskImage->SetActive(!isReady);
  AdBtn->GetOrAdd<engine::Group>().SetInteractable(isReady);
}

void IAPTaskUnlockDialogExp3::Unlock(bool withGems) {
  const auto data = UserData().Object<IAPTaskUnlockDialogExp3Data>();
  if (data && data->CloseAction) data->CloseAction(withGems);
}

void IAPTaskUnlockDialogExp3::OnDiamondClick() {
  if (!TryClaim()) return;
  const auto data = UserData().Object<IAPTaskUnlockDialogExp3Data>();
  const int price = IAPLockTaskHelper::GetUnlockDiamondCount();
  const UseDiamondExtParameters reason{.exParam = engine::ToText(data ? data->TaskId : 0),
                                       .scene = DiamondTransferScene::Plot,
                                       .OpenFrom = TLog::StoreShowSourceFrom::NoDiamond};
  if (!User().UseDiamond(price, reason)) return ReleaseClaim();
  TLog::DiamondUse("task_unlocked", price);
  if (data) IAPLockTaskHelper::IAPUnlockTaskItem(data->SkinId);
  Unlock(true);
  const LandingPlace* diamonds = LandingPlace::Find(Goal::Diamonds);
  TrailEffectUI::ShowDiamond(diamonds ? &diamonds->Object() : nullptr, DiamondIcon.Get(), true,
                             [self = engine::Ref(this)] {
                               if (self) self->Close();
                             });
}

void IAPTaskUnlockDialogExp3::OnAdClick() {
  // By the time the ad ends, the player may have closed the dialog, and even opened it again
  const auto paid = [data = UserData().Object<IAPTaskUnlockDialogExp3Data>()] {
    if (!data) return;
    IAPLockTaskHelper::IAPUnlockTaskItem(data->SkinId);
    auto* dialog = UIExtension::GetUIForm<IAPTaskUnlockDialogExp3>();
    if (!dialog || !dialog->Offers(data->SkinId) || !dialog->TryClaim()) return;
    dialog->Close();
    dialog->Unlock(false);
  };
  JLAdManager::Instance().ShowRewardedAD(AdsTuKey::kMakeuptaskItemchoose, paid, JLAdManager::kBackupAdFollows);
}

void IAPTaskUnlockDialogExp3::OnCloseClick() {
  if (TryClaim()) Close();
}

void IAPTaskUnlockDialogExp3::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  if (!isShutdown) HomePage::RemoveHighlightOfLiveAndDiamondBar();
}

}  // namespace game
