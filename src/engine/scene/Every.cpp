#include "engine/scene/Every.h"

namespace engine {
namespace {

// A routine of its own, so that an exception ends only this call and is logged with the object's path.
Routine CallOnce(const std::function<void()>& act) {
  act();
  co_return;
}

}  // namespace

Routine Every(double seconds, std::function<void()> act) {
  while (true) {
    co_await CallOnce(act);
    co_await Seconds(seconds);
  }
}

}  // namespace engine
