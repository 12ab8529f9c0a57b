#include "engine/scene/Every.h"

engine::Routine engine::Every(double seconds, std::function<void()> act) {
  while (true) {
    act();
    co_await Seconds(seconds);
  }
}
