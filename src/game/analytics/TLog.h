#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

#include "engine/base/run/Log.h"

/// The analytics events of the game. `events/` has a header for each subject. An event is a function named like its
/// record: BagShow sends `bag_show`. Most are defined in one line that lists the values they take.
namespace game::TLog {

/// Records an event from keys and values in turn. An odd number of them is logged as an error and records nothing.
void Add(std::string_view name, std::initializer_list<std::string> keysAndValues);
/// Like Add(), followed by the common parameters, which describe the player and the board.
void AddWithBaseParams(std::string_view name, std::initializer_list<std::string> keysAndValues);
/// Asks the usage service to send what it has queued.
void Send();
/// Sends an event to the game's server and ignores the reply.
void SendKafka(std::string_view eventName, std::string_view eventValue);

/// Starts the analytics SDK. Called once at startup.
void ThinkingInit();
/// Tells the SDK about this device, once.
void ThinkingFirstCheckNewDevice();
/// Sends the SDK an event that shows whether it works.
void Test();
void ThinkingException(std::string_view condition, std::string_view stackTrace);
void ThinkingError(std::string_view condition, std::string_view stackTrace);

// What the log has reported. These go to the usage service at once, also for testers

void CorvelException(std::string_view condition, std::string_view stackTrace);
void CorvelError(std::string_view condition, std::string_view stackTrace);

/// Logs a text of any length. Each thousand characters are a message of their own.
void LogLongText(std::string_view text, engine::LogType type);
/// Assertions are not logged.
void LogByType(std::string_view text, engine::LogType type);

}  // namespace game::TLog
