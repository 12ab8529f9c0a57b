#pragma once

#include <cstdint>

/// How the lives of the three-match game grow back.
namespace game::LiveCDManager {

enum CDType {
  CDTYPE_NONE,        ///< all are there
  CDTYPE_NO_FULL,     ///< the next is on its way
  CDTYPE_NO_CONSUME,  ///< levels cost none for a while
};
CDType Type();
/// Until the next one, or until they cost again.
int64_t SecondsLeft();

}  // namespace game::LiveCDManager
