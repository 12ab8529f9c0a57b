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

  // For those who want to see what the game does then
  bool FindsNothing() const { return findsNothing_; }
  void SetFindsNothing(bool finds) { findsNothing_ = finds; }
  bool ShowsNothing() const { return showsNothing_; }
  void SetShowsNothing(bool shows) { showsNothing_ = shows; }

 protected:
  void Search(const AdUnit& unit, std::function<void(std::optional<Trouble>)> answer) override;
  void Play(const AdEvent& film, const std::string& placement) override;

 private:
  bool findsNothing_ = false, showsNothing_ = false;
};

/// For testers. F7: no film is found; F8: none can be shown. Again: all is well.
class AdKeys : public engine::Component {
 public:
  explicit AdKeys(PlayableAds& ads) : ads_(ads) {}
  AdKeys(const AdKeys&) = delete;
  void OnFrame(float seconds) override;

 private:
  PlayableAds& ads_;
};

/// Each film is the next notice of the page.
class AdScreen : public engine::Component {
 public:
  PARTS((engine::SceneObject, Paper), (engine::SceneObject, Pictures), (engine::Label, Heading),
        (engine::Label, Notice), (engine::SceneObject, Waiting), (engine::Label, Clock), (engine::SceneObject, Bar),
        (engine::SceneObject, ThanksBtn))
  CLICKS(Visit, Leave)

  engine::Signal<> Visited;
  /// True when all of it was seen.
  engine::Signal<bool> Left;

  void OnCreated() override;
  /// Nothing more is gained by waiting.
  void LetGo();

 private:
  void ShowNotice(int number);
  void FillBar();
  engine::Routine CountDown();
  void Visit() { Visited(); }
  void Leave();

  bool seen_ = false;
};

}  // namespace framework
