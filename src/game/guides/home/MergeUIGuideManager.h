#pragma once

#include "game/core/services/EventManager.h"
#include "game/core/services/MonoSingleton.h"
#include "game/guides/home/UIGuideStep.h"

namespace game {

/// Points at what is new or next on the home page and in dialogs, at one thing at a time. Most guides begin by
/// themselves; a screen begins and ends its own with `EventId::UIGuideStarted` and `UIGuideEnded`.
class MergeUIGuideManager : public MonoSingleton<MergeUIGuideManager> {
 public:
  /// None while nobody is guided.
  static UIGuideType CurrGuide();
  static bool IsInGuide(UIGuideType type) { return type == CurrGuide(); }

  /// The player's things are there. Nothing is shown before.
  void Init();

 private:
  void OnStarted(engine::Args& args);
  void OnEnded(engine::Args& args);

  void Look();
  bool MaySpeak(bool speaks) const;
  void Begin(const UIGuideStep& step);
  bool IsOver() const;
  /// He knows it.
  void Finish();
  void Stop();
  int Overlay() const;
  void Show();

  const UIGuideStep* step_ = nullptr;
  UIGuideStep::Targets targets_;
  float calm_ = 0;  ///< for how long the player could have tapped it
};

}  // namespace game
