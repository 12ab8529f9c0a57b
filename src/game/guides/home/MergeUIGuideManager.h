#pragma once

#include "game/core/services/EventManager.h"
#include "game/core/services/MonoSingleton.h"
#include "game/guides/home/UIGuideStep.h"

namespace game {

/// Points out what is new or next on the home page and in dialogs, one target at a time. Most guides begin on their
/// own. Screens begin and end theirs with `EventId::UIGuideStarted` and `UIGuideEnded`.
class MergeUIGuideManager : public MonoSingleton<MergeUIGuideManager> {
 public:
  /// Returns `None` if no guide is shown.
  static UIGuideType CurrGuide();
  static bool IsInGuide(UIGuideType type) { return type == CurrGuide(); }

  /// Call this once the saved game is loaded. No guide is shown before.
  void Init();

 private:
  void StartGuide(engine::Args& args);
  void EndGuide(engine::Args& args);

  void Update();
  void Begin(const UIGuideStep& step);
  bool IsOver() const;
  /// Ends the step and remembers that the player knows it.
  void Finish();
  void Stop();
  void Show();

  const UIGuideStep* step_ = nullptr;
  UIGuideStep::Targets targets_;
  float tappableSeconds_ = 0;  ///< seconds for which the target could have been tapped
};

}  // namespace game
