#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "game/data/rows/PassRows.h"
#include "game/player/rewards/RewardDialogItemData.h"

/// A chain of gifts, some free and some to be paid for: each opens the next. There is one for weekdays and one for
/// weekends. Who has taken all of it goes on with a shorter one, for ever.
namespace game::EndlessGiftManager {

enum GiftType { Free = 1, ForFilm, ForMoney };

bool IsOpen();
/// Once a day, where no pack is to be shown. True when it opens.
bool IsAutoOpen();
/// `source` says for the records where it was asked for: 1 on the home page, 0 by itself.
void OpenDialog(int source);
/// Seconds until the other chain takes its place.
int64_t GetCountDown();
/// The next gift is free.
bool HasFreeGift();

struct Gift {
  const DREndlessGift* row;
  RewardList rewards;
};
/// The next gifts, the first one to be taken now. None where the table has no chain.
std::vector<Gift> Next(int count);
/// Gives it, shows it, and opens the one after it. Whoever has paid gets it in every case.
void ReceiveReward(const Gift& gift, std::function<void()> onClose);
/// The same when all that is left of it is the product that was paid for.
void ReceivePaid(const std::string& productId);
bool IsNext(const DREndlessGift& row);

}  // namespace game::EndlessGiftManager
