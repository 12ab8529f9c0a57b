#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "game/core/utils/Properties.h"

/// Sends records to our usage service at once, with the three-match level that the player has reached. If sending
/// fails, the record is lost and the caller goes on.
namespace game::UsageAnalytics {

void Record(std::string_view path, Properties properties);
/// Records a single value.
template <class T>
requires requires(T value) {
  AsText(value);
}
void Record(std::string_view path, const T& value) {
  Record(path, Properties{{"record", AsText(value)}});
}
/// Records that something happened.
inline void Record(std::string_view path) {
  Record(path, 1);
}
/// Records several values of one type.
template <class T>
void Record(std::string_view path, const engine::OrderedMap<std::string, T>& values) {
  Properties properties;
  for (const auto& [name, value] : values) properties[name] = AsText(value);
  Record(path, std::move(properties));
}

// Steps in the life of an ad. `adSpace` is the ad unit's number in our statistics. The match level comes with `values`

void RecordADFeaturePv(int adSpace, std::optional<Properties> values = {});
void RecordADFeaturePv(int adSpace, std::string_view adName, std::string_view placementId);
void RecordADRequest(int adSpace, std::string_view adName, std::string_view placementId);
void RecordADLoad(int adSpace, std::string_view adName, std::string_view placementId);
void RecordADShouldShow(int adSpace, std::optional<Properties> values = {});
void RecordADShown(int adSpace, std::optional<Properties> values = {});
void RecordADLoadFail(int adSpace, std::optional<Properties> values = {});
void RecordADClick(int adSpace, std::optional<Properties> values = {});
void RecordADClose(int adSpace, std::optional<Properties> values = {});
void RecordADComplete(int adSpace);
void RecordADComplete(int adSpace, Properties values);

/// Lets the log show each record. Off at first.
void SetEnableLog(bool enabled);
void LogUsageValue(std::string_view path, std::string_view value);

/// Asks the service to send what it has queued.
void Send();
std::string GetToken();

}  // namespace game::UsageAnalytics
