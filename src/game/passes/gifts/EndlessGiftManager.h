#pragma once

#include <cstdint>
#include <vector>

#include "game/data/rows/PassRows.h"
#include "game/player/rewards/Flight.h"

/// A chain of gifts, some free and some to be paid for, in which each gift unlocks the next. There is one chain for
/// weekdays and one for weekends. When all gifts are taken, a shorter chain follows that repeats for ever.
namespace game::EndlessGiftManager {

enum GiftType { Free = 1, ForAd, ForMoney };

bool IsOpen();
/// Opens the dialog by itself, once a day. Returns whether it did.
bool IsAutoOpen();
/// `source` is for analytics: 1 if the player opened the dialog on the home page, 0 if it opened by itself.
void OpenDialog(int source);
/// Seconds until the other chain takes its place.
int64_t GetCountDown();
/// Whether the next gift is free.
bool HasFreeGift();

struct Gift {
  const DREndlessGift* row;
  RewardList rewards;
};
/// Returns the next gifts, of which the first can be taken now. The list is empty if the table has no chain.
std::vector<Gift> Next(int count);
/// Grants `gift` and unlocks the next one. A gift that the player has paid for is granted even if it is no longer next.
GrantedRewards ReceiveReward(const Gift& gift);
/// Like ReceiveReward(), but finds the gift by the product that was paid for.
GrantedRewards ReceivePaid(const std::string& productId);
bool IsNext(const DREndlessGift& row);

}  // namespace game::EndlessGiftManager
