#include "game/Rooms.h"
#include "game/ads/JLAdManager.h"
#include "game/ads/balloon/FloatGiftManager.h"
#include "game/core/Moments.h"

void game::Rooms::Ads() {
  Moments& moments = Moments::Instance();
  moments.Fill("JLAdManager::Init", [] { JLAdManager::Instance().Init(); });
  moments.Fill("JLAdManager::UpdateAdBlock", JLAdManager::UpdateAdBlock);
  moments.Fill("FloatGiftManager::Init", [] { FloatGiftManager::Instance().Init(); });
  moments.Fill("FloatGiftManager::UnInit", [] { FloatGiftManager::Instance().UnInit(); });
}
