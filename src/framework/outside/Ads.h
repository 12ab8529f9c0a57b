#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>

#include "engine/base/links/Signal.h"

namespace framework {

enum class AdFormat { Rewarded, Interstitial, AppOpen, Banner };

/// A place that shows ads: its id, and the format of the ads.
struct AdUnit {
  std::string id;
  AdFormat format = AdFormat::Rewarded;

  friend auto operator<=>(const AdUnit&, const AdUnit&) = default;
};

/// What is reported about an ad. Each event fills the fields that apply to it.
struct AdEvent {
  AdUnit unit;
  int showId = 0;  ///< the number that `Show` gave to this ad; 0 while it is still being loaded
  std::string network, networkPlacement;
  double revenue = 0;
  int errorCode = 0;
  std::string error;
};

/// Loads and shows ads. Signals report everything that happens. For a single ad they come in this order: displayed,
/// revenue, clicks, rewarded, hidden.
class Ads {
 public:
  /// Error codes that all ad services share. Each service has more of its own.
  enum Failure { kNothingLoaded = 1, kNotFound = 2 };

  virtual ~Ads() = default;

  engine::Signal<const AdEvent&> Loaded, LoadFailed, Displayed, DisplayFailed, Clicked, Rewarded, Hidden, RevenuePaid;

  void Init(std::function<void()> done);
  bool Initialised() const { return initialised_; }
  void Load(const AdUnit& unit);
  bool Ready(const AdUnit& unit) const;
  /// Shows the ad that is loaded, which uses it up. Returns the ad's number: some of its events may only arrive when
  /// the next ad is already running.
  int Show(const AdUnit& unit, const std::string& placement);
  void SetUser(const std::string& id);
  void ShowDebugWindow();

 protected:
  struct Trouble {
    int code;
    std::string text;
  };
  /// Looks for an ad and answers later: with what went wrong, or with nothing if one was found.
  virtual void Search(const AdUnit& unit, std::function<void(std::optional<Trouble>)> answer) = 0;
  /// Shows an ad and reports its events, beginning with `Begin` or `FailToBegin`.
  virtual void Play(const AdEvent& ad, const std::string& placement) = 0;

  void Begin(const AdEvent& ad);
  void FailToBegin(AdEvent ad, const Trouble& trouble);
  void End(const AdEvent& ad, bool rewarded);

 private:
  static AdEvent About(const AdUnit& unit, int showId = 0);

  bool initialised_ = false;
  int lastAd_ = 0;
  std::map<AdUnit, bool> ready_;
};

/// Follows the script for "Ads.load", "Ads.show" and "Ads.reward". The last two can be planned for a single placement.
class ScriptedAds : public Ads {
 protected:
  void Search(const AdUnit& unit, std::function<void(std::optional<Trouble>)> answer) override;
  void Play(const AdEvent& ad, const std::string& placement) override;
};

}  // namespace framework
