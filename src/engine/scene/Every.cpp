#include "engine/scene/Every.h"

#include "engine/base/run/Log.h"

engine::Routine engine::Every(double seconds, std::function<void()> act) {
  while (true) {
    TryOrLog("a repeated call", act);
    co_await Seconds(seconds);
  }
}
