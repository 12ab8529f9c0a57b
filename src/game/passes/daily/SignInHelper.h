#pragma once

#include <cstdint>

/// When to offer the sign-in calendar. The server keeps it switched off, so it isn't offered yet.
namespace game::SignInHelper {

/// Whether the calendar may be offered: an ad is ready, there was no offer today, and two minutes have passed since the
/// daily reward was offered.
bool CheckShouldShow();
/// Whether the calendar was offered today.
bool IsReachShowTimesLimit();
/// Returns how many seconds ago the daily reward was offered.
int64_t DurationFromLastShowSignInDialog();
/// Records that the calendar was offered.
void AddShowTimeCount();
/// Called when the daily reward is offered, so that the calendar doesn't follow right after it.
void RecordShowSignInAndDialyRewardTimeStamp();

}  // namespace game::SignInHelper
