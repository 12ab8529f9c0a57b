#pragma once

#include <string_view>

#include "game/core/utils/Properties.h"

/// How the game tells about itself. What it tells stands in `events/`, a header for each subject: an event is a
/// function named like its record, `bag_show` is BagShow, and most are one row of a table that shows what they take.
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
