#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "framework/outside/Ads.h"

namespace framework {

/// Shows ads that are a page of the town's newspaper, to be read for four seconds.
class OnScreenAds : public Ads {
 public:
  OnScreenAds();

  // For trying out what the game does when ads fail
  bool FindsNothing() const { return findsNothing_; }
  void SetFindsNothing(bool findsNothing) { findsNothing_ = findsNothing; }
  bool ShowsNothing() const { return showsNothing_; }
  void SetShowsNothing(bool showsNothing) { showsNothing_ = showsNothing; }

 protected:
  void Search(const AdUnit& unit, std::function<void(std::optional<Trouble>)> answer) override;
  void Play(const AdEvent& ad, const std::string& placement) override;

 private:
  bool findsNothing_ = false, showsNothing_ = false;
};

/// Keys for testers: F7 makes the search for ads fail, F8 makes showing them fail. Pressing the key again ends that.
class AdTestKeys : public engine::Component {
 public:
  explicit AdTestKeys(OnScreenAds& ads) : ads_(ads) {}
  AdTestKeys(const AdTestKeys&) = delete;
  void OnFrame(float seconds) override;

 private:
  OnScreenAds& ads_;
};

/// The newspaper page that appears as an ad. Each ad shows the next notice on it. Escape closes it, but never so early
/// that the player would lose the reward.
class AdScreen : public engine::Component {
 public:
  PARTS((engine::SceneObject, Paper), (engine::SceneObject, Pictures), (engine::Label, Heading),
        (engine::Label, Notice), (engine::SceneObject, Waiting), (engine::Label, Clock), (engine::SceneObject, Bar),
        (engine::SceneObject, ThanksBtn))
  CLICKS(Visit, Leave)

  engine::Signal<> Visited;
  /// True if the player has seen the whole ad.
  engine::Signal<bool> Left;

  void OnCreated() override;
  void OnLateFrame() override;
  /// Lets the player leave, because waiting longer gains nothing.
  void AllowLeaving();

 private:
  void ShowNotice(int number);
  void FillBar();
  engine::Routine CountDown();
  void Visit() { Visited(); }
  void Leave();

  bool seen_ = false;
};

}  // namespace framework
