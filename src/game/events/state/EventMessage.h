#pragma once

namespace game {

/// What the first page of an event says. The forms of all events are opened with one of these.
enum class EventMessage {
  Forecast,
  FirstAct,
  WellDone,  ///< the last level is reached
  End,
};

}  // namespace game
