#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

#include "game/core/utils/TimeUtils.h"
#include "game/data/rows/ShopRows.h"
#include "game/shop/packs/PackTimes.h"

/// Which packs are on sale for the player, and until when.
namespace game::PackSales {

/// Keys of the three sizes of the gift bundle. They go on sale together.
inline constexpr const char* kGiftBundles[] = {"MiniBundle", "LuxuryBundle", "MegaBundle"};
inline constexpr auto kLimitedGift = "SpecialLimited-timeGift";

/// Whether the player has reached that chapter of their story line, which counts from 0.
bool IsFromChapter(int index);
/// Whether the player is in the situation that the table asks for.
bool CheckConditionTypeInExcel(const DRMergePurchaseItem& row);
/// Opens the pack if its time has come. Returns whether it did, so that its dialog can greet the player.
bool CheckIfFirstOpen(const DRMergePurchaseItem& row, local_seconds now = TimeUtils::NowTimeStamp());
/// Whether the player has bought as many as are sold, in total or at a time.
bool HasAll(const DRMergePurchaseItem& row, local_seconds now = TimeUtils::NowTimeStamp());
bool CanPackerEnable(const DRMergePurchaseItem& row, local_seconds now = TimeUtils::NowTimeStamp());
/// Whether the pack is on sale now. False for an unknown key.
bool PackerShow(std::string_view productKey, local_seconds now = TimeUtils::NowTimeStamp());
/// Whether one of the three gift bundles is on sale.
bool IsSpecialOfferPackerEnable();

/// Seconds until the pack closes; 0 or less if it is closed or never closes.
int64_t GetCountDown(std::string_view productKey, local_seconds now = TimeUtils::NowTimeStamp());
/// Returns nullopt if the pack is closed or never closes.
std::optional<PackWindow> GetOpenTime(std::string_view productKey, local_seconds now = TimeUtils::NowTimeStamp());
/// Records that a pack was shown, so that none comes up by itself for a while.
void SetBackMainTime();

/// Whether the limited gift is over, after which the advertisements begin.
bool IsEndTimeLimit();

}  // namespace game::PackSales
