#pragma once

// Nothing in the game uses this yet.

#include <string_view>

#include "engine/scene/Component.h"
#include "game/core/services/Notifiers.h"

namespace game {

/// Counts how long the game was open in all its runs, and tells after each return how long the player was away. A scene
/// can carry it.
class GameOfflineManager : public engine::Component {
 public:
  enum class GameStateEnum { Close, Pause, Open };
  static constexpr auto kFirstEnterTime = "FIRST_ENTER_TIME", kLastStopTime = "LAST_STOP_TIME",
                        kTotalOnlineTimes = "TOTAL_ONLINE_TIMES";
  /// Raised with the seconds since the last stop.
  static constexpr auto kOfflineTimesNoticeEvent = "NormalEvent::OfflineTimesNoticeEvent";
  using Events = TEventDispatcher<GameOfflineManager*>;
  static Events& GetEvents();

  void OnCreated() override;
  void OnPaused(bool paused) override;
  void OnQuitting() override { Stop(); }

 private:
  engine::Routine Notice();
  void Stop();

  GameStateEnum lastState_ = GameStateEnum::Close;
  int addedAt_ = 0;  ///< how many seconds the run had lasted when its time was last added
};

}  // namespace game
