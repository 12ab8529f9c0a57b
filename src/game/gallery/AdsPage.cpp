#include "game/gallery/AdsPage.h"

#include <algorithm>

#include "engine/base/Files.h"
#include "framework/outside/Outside.h"
#include "framework/outside/playable/PlayableAds.h"
#include "game/ads/JLAdManager.h"
#include "game/data/files/CsvLocalizationHelper.h"

namespace game {
namespace {

/// What the start of the game does otherwise. Visitors also see films without a window.
void StartAds() {
  if (JLAdManager::Exists()) return;
  if (auto texts = engine::Files::Instance().Content().Read("Localization/uiText_English.csv")) {
    CsvLocalizationHelper().ParseDictionary({framework::FileContent::Kind::Text, std::move(*texts)}, {});
  }
  framework::Outside::Instance().MakePlayable();
  JLAdManager::Instance().Init();
}

}  // namespace

void AdsPage::OnCreated() {
  StartAds();
  auto* service = dynamic_cast<framework::PlayableAds*>(&framework::Outside::Instance().Ads());
  if (!service) return;
  findsNothing_->Show(service->FindsNothing());
  findsNothing_->SetChange([service](bool on) { service->SetFindsNothing(on); });
  showsNothing_->Show(service->ShowsNothing());
  showsNothing_->SetChange([service](bool on) { service->SetShowsNothing(on); });
}

void AdsPage::Watch() {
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
       .failed = [=](int code) { hear(code == RewardedAd::NoReward ? "none found" : "failed")(); },
       .shown = hear("shown"),
       .clicked = hear("clicked"),
       .closed = hear("closed"),
       .tooSoon = hear("too soon")});
}

void AdsPage::Hear(const std::string& what) {
  heard_->SetText(heard_->Text() + ", " + what);
}

}  // namespace game
