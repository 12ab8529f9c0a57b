#pragma once

#include <string_view>

#include "game/core/utils/Properties.h"

/// The maker's usage service: records that do not wait in the queue, and the statistics of ads and payments.
namespace game::Usage {

void Record(std::string_view path, Properties told);

/// What became of an ad at one of the game's places for ads.
enum class AdStep { FeaturePv, ShouldShow, ShouldShowUnique, Shown, ShownUnique, LoadFail, Close, Click };
void RecordAd(AdStep step, int adSpace, std::string_view eventId = "", std::string_view placementId = "",
              const Properties& besides = {});
void RecordAdRequest(int adSpace);

/// The same for the networks that sell the ads.
enum class SspStep { Request = 1, Fill, Ed, Click };
void SendSsp(SspStep step, int adSpace, int sspId, std::string_view searchId, std::string_view placementId,
             const Properties& besides = {});

/// A purchase was completed. The token of the purchase is told masked.
struct PayEvent {
  std::string_view orderId, purchaseToken, productId, productType, currency, price, eventName;
  int eventTime = 0;
};
void SendPayEvent(const PayEvent& event, const Properties& besides = {});

}  // namespace game::Usage
