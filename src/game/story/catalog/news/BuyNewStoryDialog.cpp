#include "game/story/catalog/news/BuyNewStoryDialog.h"

#include <algorithm>
#include <memory>
#include <utility>

#include "engine/anim/LivePictures.h"
#include "game/ads/JLAdManager.h"
#include "game/ads/ShowWhileAdLoaded.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/data/FindRow.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/shop/store/OpenStore.h"
#include "game/tasks/DressUpManager.h"
#include "game/ui/HomePage.h"
#include "game/ui/UIExtension.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {
namespace {

constexpr auto kOwnPicture = "room/harbour?set=night";
constexpr auto kGems = "diamond", kAd = "ad", kPaid = "success", kRefused = "fail";

void Report(const NewStoryData& story, std::string_view action, std::string_view way, int price,
            std::string_view status = "") {
  TLog::StoryUnlock(story.Id, action, way, price, status);
}

NewStoryData OfferOf(const DRTaskList& task) {
  const auto unlock = [id = task.Id] {
    DressUpManager::Instance().RemoveTask(id);
    DressUpManager::Instance().CheckNeedSwitchTaskList(true);
  };
  return {.Id = task.Id,
          .UnlockSuccess = unlock,
          .Title = task.UnlockTaskTitle,
          .Content = task.UnlockTaskContent,
          .BgName = task.UnlockTaskSpriteName,
          .DiamondCount = std::max(task.UnlockTaskDiamondBig, 0)};
}

// Unlocks the story once, even if it was paid for twice.
void Unlock(NewStoryData& story) {
  if (const auto unlock = std::exchange(story.UnlockSuccess, nullptr)) unlock();
}

}  // namespace

void BuyNewStoryDialog::Open(NewStoryData data) {
  UIExtension::OpenUIForm<BuyNewStoryDialog>(std::make_shared<NewStoryData>(std::move(data)), true);
}

void BuyNewStoryDialog::OfferFirstTask(float seconds) {
  HomePage* page = HomePage::Find();
  if (!page) return;
  page->DelayAction(seconds, [] {
    const DressUpSectionModel* first = DressUpManager::Instance().GetCurrentTaskModel();
    if (!first) return;
    const DRTaskList& task = *first->task;
    if (task.UnlockTaskDiamondSmall > 0 || task.UnlockTaskDiamondBig > 0) Open(OfferOf(task));
  });
}

engine::Value BuyNewStoryDialog::Sample() {
  return std::make_shared<NewStoryData>(NewStoryData{.Id = 701,
                                                     .Title = "The lamps on the deck",
                                                     .Content = "Somebody has lit them all. Nobody says who.",
                                                     .DiamondCount = 20});
}

void BuyNewStoryDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto data = userData.Object<NewStoryData>();
  data_ = data ? data : std::make_shared<NewStoryData>();
  if (IsNone(data_->BgName) || !engine::ShowPicture(*Bg, data_->BgName)) engine::ShowPicture(*Bg, kOwnPicture);
  TitleText->SetText(data_->Title);
  TitleText->Object().SetActive(!IsNone(data_->Title));
  IntroText->SetText(data_->Content);
  IntroText->Object().SetActive(!IsNone(data_->Content));
  Spacer->SetActive(!IsNone(data_->Content));
  PriceText->SetText(engine::ToText(data_->DiamondCount));
  Start(ShowWhileAdLoaded(*AdBtn, {NoAdMask.Get(), NoAdText.Get()}));
  Report(*data_, "show", "", data_->DiamondCount);
}

void BuyNewStoryDialog::OnClickDiamond() {
  if (!TryClaim()) return;
  const int price = data_->DiamondCount;
  if (User().Model().DiamondCount < price) {
    OpenStoreFromPage(price, "BuyNewStoryDialog");
    Report(*data_, "click", kGems, price, kRefused);
    return ReleaseClaim();
  }
  User().AddDiamond(-price, {.exParam = engine::ToText(data_->Id),
                             .scene = DiamondTransferScene::Plot,
                             .OpenFrom = TLog::StoreShowSourceFrom::BuyNewStoryDialog});
  Report(*data_, "click", kGems, price, kPaid);
  Unlock(*data_);
  const auto close = [self = engine::Ref(this)] {
    if (self) self->Close();
  };
  TrailEffectUI::ShowDiamond(DiamondIcon.Get(), &Diamond->Object(), true, close, false);
}

void BuyNewStoryDialog::OnClickAd() {
  // The ad unlocks the story even if the dialog is gone by now
  const auto paid = [data = data_, opening = SerialId(), self = engine::Ref(this)](const char* status) {
    Unlock(*data);
    Report(*data, "click", kAd, 0, status);
    if (self && self->SerialId() == opening && self->TryClaim()) self->Close();
  };
  JLAdManager::Instance().ShowRewardedAD({.placement = AdsTuKey::kStoryUnlock,
                                          .rewarded = [paid] { paid(kPaid); },
                                          .rewardedWithoutAd = [paid] { paid(kRefused); },
                                          .failed = [data = data_](int) { Report(*data, "click", kAd, 0, kRefused); }});
}

void BuyNewStoryDialog::OnClickClose() {
  if (!TryClaim()) return;
  Close();
  Report(*data_, "close", "", data_->DiamondCount);
}

}  // namespace game
