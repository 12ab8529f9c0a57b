#pragma once

#include <string_view>

#include "engine/scene/Component.h"

namespace game {

/// Reports how long the game took to start, to return to the foreground, and to load each scene after the first. Lives
/// on an object that outlives the scenes. A second instance destroys its own object.
class GameStartTimerLogger : public engine::Component {
 public:
  void OnCreated() override;
  void OnFrame(float seconds) override;
  void OnFocused(bool focused) override { focusRegained_ |= focused; }
  void OnSceneLoaded(int) override { StopLoadScene(); }

  /// Returns the milliseconds between two phases of the start. They are not measured: the service expects 1000 for
  /// each.
  static double GetPhaseDuration(std::string_view start, std::string_view end);
  /// Reports that a scene has been loaded, except for the first.
  void StopLoadScene();

 private:
  engine::Routine ReportColdStart();

  bool focusRegained_ = false, firstSceneLoaded_ = false;
};

}  // namespace game
