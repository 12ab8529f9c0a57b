// Ads: rewarded ones, which pay once or not at all, and ads that fill pauses.

#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/ads/JLAdManager.h"
#include "game/ads/balloon/FloatGiftManager.h"
#include "game/ads/pauses/InterAdProxy.h"
#include "game/ads/pauses/InterAdUtils.h"
#include "game/core/Moments.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/shop/store/packs/InterAdGuideDialog.h"

void game::Rooms::Ads() {
  framework::FormClasses::Instance().Add<InterAdGuideDialog>();
  ProxyManager::Instance().Register<InterAdProxy>();
  Moments& moments = Moments::Instance();
  moments.Register("JLAdManager::Init", [] {
    JLAdManager::Instance().Init();
    InterstitialAds& pauses = JLAdManager::Instance().Interstitials();
    pauses.SetCouldRequestAd([] { return ProxyManager::Instance().HasLoaded() && InterAdUtils::CouldRequestAd(); });
    pauses.Closed.Add(InterAdUtils::OnInterAdShown);
  });
  moments.Register("InterAdUtils::CheckInterAdConfig", [] {
    InterAdUtils::CheckInterAdConfig(PuzzleMatchManager::CurrentLevel(), User().Model().ChapterID);
  });
  moments.Register("JLAdManager::UpdateAdBlock", JLAdManager::UpdateAdBlock);
  moments.Register("FloatGiftManager::Init", [] { FloatGiftManager::Instance().Init(); });
  moments.Register("FloatGiftManager::UnInit", [] { FloatGiftManager::Instance().UnInit(); });
}
