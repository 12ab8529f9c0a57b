#pragma once

/// Packs that come up by themselves: at most three in a session, each only once, and with some minutes between them.
/// None comes up while a guide is running. Each function returns whether a pack came up.
namespace game::PackSurprises {

/// Opens a pack whose time has come. Its time begins when the player sees it.
bool OfferNewPack();
/// Offers the best pack to a player who returns from the counter.
bool OfferAfterCounter();

/// The values of PopupType.
enum Lack { Energy = 2, Gems = 3 };
/// Offers the best pack to a player who lacked energy or gems and didn't buy any.
bool OfferForShortage(Lack lack);

}  // namespace game::PackSurprises
