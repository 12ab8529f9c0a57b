#pragma once

#include <string_view>

#include "game/core/utils/Properties.h"
#include "game/core/utils/TimeUtils.h"

/// Our own usage service: records that are sent at once instead of queued, and statistics of ads and payments.
namespace game::Usage {

void Record(std::string_view path, Properties properties = {});
void Record(std::string_view path, std::string_view value);
// Records of other services, which the game doesn't send today
void RecordByType(int type, std::string_view path, Properties properties);
void RecordByType(int type, std::string_view path, std::string_view value);
void RecordForQuarven(std::string_view path, Properties properties);

/// Steps in the life of an ad. `adSpace` is the ad unit's number in our statistics.
enum class AdStep { FeaturePv, ShouldShow, ShouldShowUnique, Shown, ShownUnique, LoadFail, Close, Click };
void RecordAd(AdStep step, int adSpace, std::string_view eventId = "", std::string_view placementId = "",
              const Properties& extra = {});
void RecordAdRequest(int adSpace);
void RecordAdRequest(Properties properties);

/// The steps that are reported to the networks that sell the ads.
enum class SspStep { Request = 1, Fill, Displayed, Click };
void SendSsp(SspStep step, int adSpace, int sspId, std::string_view searchId, std::string_view placementId,
             const Properties& extra = {});
/// The same with the step's number. Does nothing for an unknown one.
void SspSend(int adSpace, int sendType, int sspId, std::string_view searchId, std::string_view placementId,
             const Properties& extra = {});

/// A completed purchase. Its token is masked before it is sent.
struct PayEvent {
  std::string_view orderId, purchaseToken, productId, productType, currency, price, eventName;
  std::chrono::sys_seconds eventTime;
};
void SendPayEventForAfByService(const PayEvent& event, const Properties& extra = {});

}  // namespace game::Usage
