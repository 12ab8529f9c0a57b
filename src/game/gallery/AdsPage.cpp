#include "game/gallery/AdsPage.h"

#include <algorithm>

#include "framework/outside/Outside.h"
#include "framework/outside/onscreen/OnScreenAds.h"
#include "game/ads/JLAdManager.h"
#include "game/gallery/Rehearsal.h"

namespace game {

void AdsPage::OnCreated() {
  auto* service = dynamic_cast<framework::OnScreenAds*>(&framework::Outside::Instance().Ads());
  if (!service) return;
  findsNothing_->Show(service->FindsNothing());
  findsNothing_->SetChange([service](bool on) { service->SetFindsNothing(on); });
  showsNothing_->Show(service->ShowsNothing());
  showsNothing_->SetChange([service](bool on) { service->SetShowsNothing(on); });
}

void AdsPage::Watch() {
  Rehearsal::Begin([self = engine::Ref<AdsPage>(this)] {
    if (self) self->Ask();
  });
}

void AdsPage::Ask() {
  const auto hear = [page = engine::Ref<AdsPage>(this)](const char* what) {
    return [=] {
      if (page) page->Hear(what);
    };
  };
  constexpr int kLinesWithRoom = 9;
  std::string before = heard_->Text();
  if (std::count(before.begin(), before.end(), '\n') + 1 >= kLinesWithRoom) before.clear();
  heard_->SetText(before + (before.empty() ? "asked" : "\nasked"));
  JLAdManager::Instance().ShowRewardedAD(
      {.placement = AdsTuKey::kEnergyFree,
       .rewarded = hear("rewarded"),
       .failed = [=](int code) { hear(code == RewardedAd::kNoAd ? "none found" : "failed")(); },
       .shown = hear("shown"),
       .clicked = hear("clicked"),
       .closed = hear("closed"),
       .refused = hear("refused")});
}

void AdsPage::Hear(const std::string& what) {
  heard_->SetText(heard_->Text() + ", " + what);
}

}  // namespace game
