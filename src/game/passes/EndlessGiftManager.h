#pragma once

#include <cstdint>

/// A chain of gifts, some free and some to be paid: each opens the next.
namespace game::EndlessGiftManager {

bool IsOpen();
/// `source` says for the records where it was asked for.
void OpenDialog(int source);
/// Seconds until the chain begins anew.
int64_t GetCountDown();
/// The next gift is free.
bool HasFreeGift();

}  // namespace game::EndlessGiftManager
