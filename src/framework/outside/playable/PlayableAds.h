#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "framework/outside/Ads.h"

namespace framework {

/// Films that are a page of the town's newspaper: to be read for four seconds.
class PlayableAds : public Ads {
 public:
  PlayableAds();

 protected:
  void Search(const AdUnit& unit, std::function<void(std::optional<Trouble>)> answer) override;
  void Play(const AdUnit& unit) override;

 private:
  friend class AdKeys;
  bool findsNothing_ = false, showsNothing_ = false;
};

/// F7: no film is found; F8: none can be shown. Again: all is well.
class AdKeys : public engine::Component {
 public:
  explicit AdKeys(PlayableAds& ads) : ads_(ads) {}
  AdKeys(const AdKeys&) = delete;
  void OnFrame(float seconds) override;

 private:
  PlayableAds& ads_;
};

class AdScreen : public engine::Component {
 public:
  PARTS((engine::Label, Clock), (engine::SceneObject, Hint), (engine::SceneObject, ThanksBtn))
  CLICKS(Visit, Leave)

  engine::Signal<> Visited;
  /// True when all of it was seen.
  engine::Signal<bool> Left;

  void OnCreated() override { Start(CountDown()); }

 private:
  engine::Routine CountDown();
  void Visit() { Visited(); }
  void Leave();

  bool seen_ = false;
};

}  // namespace framework
