#pragma once

#include <string_view>

#include "game/analytics/events/AdEvents.h"
#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/analytics/events/LevelEvents.h"
#include "game/analytics/events/PageEvents.h"
#include "game/analytics/events/PassEvents.h"
#include "game/analytics/events/SourceInfo.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/analytics/events/UserProperties.h"
#include "game/analytics/events/WalletEvents.h"
#include "game/analytics/records/Properties.h"

/// Everything that the game tells about itself. An event is a function named like its record: `bag_show` is BagShow.
/// Most are one row of a table, which shows what they take; `events/` has them by subject.
namespace game::TLog {

/// Records these values, followed by what nearly every record tells of the player and the board.
void AddWithBaseParams(std::string_view name, Properties told);
void AddBasicParams(Properties& told);
/// Asks the host to send on what it has.
void Send();
/// Tells the game's server. Nobody waits for its answer.
void SendKafka(std::string_view eventName, std::string_view eventValue);

/// Starts the analytics SDK; once, when the game starts.
void ThinkingInit();

}  // namespace game::TLog
