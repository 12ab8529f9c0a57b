#include "game/story/catalog/news/BuyNewStoryDialog.h"

#include <memory>
#include <utility>

#include "engine/anim/LivePictures.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {
namespace {

constexpr auto kOwnPicture = "room/harbour?set=night";
constexpr auto kGems = "diamond", kFilm = "ad", kPaid = "success", kRefused = "fail";

bool IsSaid(const std::string& text) {
  return text != NewStoryData::kNone;
}

}  // namespace

void BuyNewStoryDialog::Open(NewStoryData data) {
  UIExtension::OpenUIForm(UIFormType::BuyNewStoryDialog, std::make_shared<NewStoryData>(std::move(data)), true);
}

engine::Value BuyNewStoryDialog::Sample() {
  return std::make_shared<NewStoryData>(NewStoryData{.Id = 701,
                                                     .Title = "The lamps on the deck",
                                                     .Content = "Somebody has lit them all. Nobody says who.",
                                                     .DiamondCount = 20});
}

void BuyNewStoryDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto data = userData.Object<NewStoryData>();
  data_ = data ? *data : NewStoryData();
  if (!IsSaid(data_.BgName) || !engine::ShowPicture(*bg, data_.BgName)) engine::ShowPicture(*bg, kOwnPicture);
  TitleText->SetText(data_.Title);
  TitleText->Object().SetActive(IsSaid(data_.Title));
  IntroText->SetText(data_.Content);
  IntroText->Object().SetActive(IsSaid(data_.Content));
  Spacer->SetActive(IsSaid(data_.Content));
  PriceText->SetText(engine::ToText(data_.DiamondCount));
  const bool filmReady = JLAdManager::Instance().HasCachedAds(ADType::Reward);
  AdBtn->SetActive(filmReady);
  NoAdMask->SetActive(!filmReady);
  NoAdText->SetActive(!filmReady);
  Tell("show", "", data_.DiamondCount);
}

void BuyNewStoryDialog::Tell(std::string_view action, std::string_view way, int price, std::string_view status) const {
  TLog::StoryUnlock(data_.Id, action, way, price, status);
}

void BuyNewStoryDialog::Unlock() {
  if (const auto unlock = std::exchange(data_.UnlockSuccess, nullptr)) unlock();
}

void BuyNewStoryDialog::OnClickDiamond() {
  if (!FirstClaim()) return;
  const int price = data_.DiamondCount;
  const UseDiamondExtParameters reason{.exParam = engine::ToText(data_.Id),
                                       .scene = DiamondTransferScene::Plot,
                                       .OpenFrom = TLog::StoreShowSourceFrom::BuyNewStoryDialog};
  const bool paid = User().UseDiamond(price, reason);
  Tell("click", kGems, price, paid ? kPaid : kRefused);
  if (!paid) return ReturnClaim();
  Unlock();
  TrailEffectUI::Show(Goal::Diamonds, &Diamond->Object(), DiamondIcon.Get(), [self = engine::Ref(this)] {
    if (self) self->Close();
  });
}

void BuyNewStoryDialog::OnClickAd() {
  JLAdManager::Instance().ShowRewardedAD({
      .placement = AdsTuKey::kStoryUnlock,
      .rewarded =
          [self = engine::Ref(this)] {
            if (self) self->UnlockByFilm(kPaid);
          },
      .paysAnyway =
          [self = engine::Ref(this)] {
            if (self) self->UnlockByFilm(kRefused);
          },
      .failed =
          [self = engine::Ref(this)](int) {
            if (self) self->Tell("click", kFilm, 0, kRefused);
          },
  });
}

void BuyNewStoryDialog::UnlockByFilm(std::string_view status) {
  if (!FirstClaim()) return;
  Unlock();
  Close();
  Tell("click", kFilm, 0, status);
}

void BuyNewStoryDialog::OnClickClose() {
  if (!FirstClaim()) return;
  Close();
  Tell("close", "", data_.DiamondCount);
}

}  // namespace game
