#pragma once

#include <cstdint>

/// The first packs of the shop. They open and close by rules of their own, whatever the table says of their keys;
/// buttons beside the pages ask here, cards in the store ask PurchaseProxy::PackerShow.
namespace game::FixedPacks {

enum class Pack { Starter, CrazyEnergy, CrazyCash, MiniBundle, LuxuryBundle, MegaBundle, InfiniteEnergy, LimitedGift };

/// Opens it when the player has come far enough for it. True when it just did, so that its dialog can greet him.
bool CheckFirstOpen(Pack pack);
bool IsOpened(Pack pack);
/// It is on sale now.
bool Shows(Pack pack);
/// Seconds until it closes, or until it begins anew.
int64_t CountDown(Pack pack);
bool IsBought(Pack pack);

/// Which of the first three the player is offered.
Pack GetSpecialOfferPack();
/// One of the three bundles is on sale, and the first pack no longer stands in their way.
bool ShowSpecialGiftPack();
/// One of them is, once they were opened.
bool ShowSpecialGiftIAPPack();

}  // namespace game::FixedPacks
