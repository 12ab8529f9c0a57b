#pragma once

namespace game {

/// What the first page of an event tells; the forms of all of them are opened with one.
enum class EventMessage {
  Forecast,
  FirstAct,
  WellDone,  ///< the last level is reached
  End,
};

}  // namespace game
