#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>

#include "engine/base/links/Signal.h"

namespace framework {

enum class AdFormat { Rewarded, Interstitial, AppOpen, Banner };

/// One place for films: its id and what is shown there.
struct AdUnit {
  std::string id;
  AdFormat format = AdFormat::Rewarded;

  friend auto operator<=>(const AdUnit&, const AdUnit&) = default;
};

/// What is told of a film. An event fills what it has.
struct AdEvent {
  AdUnit unit;
  int film = 0;  ///< the number that `Show` gave it; 0 while it is only looked for
  std::string network, networkPlacement;
  double revenue = 0;
  int errorCode = 0;
  std::string error;
};

/// Films that pay. Everything that happens is told by the signals, each of which may have several listeners; of one
/// film in this order: displayed, revenue, clicks, rewarded, hidden.
class Ads {
 public:
  /// Codes of what goes wrong in every house; each has more of its own.
  enum Failure { kNothingLoaded = 1, kNotFound = 2 };

  virtual ~Ads() = default;

  engine::Signal<const AdEvent&> Loaded, LoadFailed, Displayed, DisplayFailed, Clicked, Rewarded, Hidden, RevenuePaid;

  void Init(std::function<void()> done);
  bool Initialised() const { return initialised_; }
  void Load(const AdUnit& unit);
  bool Ready(const AdUnit& unit) const;
  /// Uses up what is loaded. Gives the film its number: what is told of it may come when the next one runs already.
  int Show(const AdUnit& unit, const std::string& placement);
  void SetUser(const std::string& id);
  void ShowDebugWindow();

 protected:
  struct Trouble {
    int code;
    std::string text;
  };
  /// Looks for a film; answers later, with what went wrong or none.
  virtual void Search(const AdUnit& unit, std::function<void(std::optional<Trouble>)> answer) = 0;
  /// Tells the events of a film, from `Begin` or `FailToBegin` on.
  virtual void Play(const AdEvent& film, const std::string& placement) = 0;

  void Begin(const AdEvent& film);
  void FailToBegin(AdEvent film, const Trouble& trouble);
  void End(const AdEvent& film, bool rewarded);

 private:
  static AdEvent About(const AdUnit& unit, int film = 0);

  bool initialised_ = false;
  int films_ = 0;
  std::map<AdUnit, bool> ready_;
};

/// Does what the script says to "Ads.load", "Ads.show" and "Ads.reward"; the last two can be planned for a placement.
class ScriptedAds : public Ads {
 protected:
  void Search(const AdUnit& unit, std::function<void(std::optional<Trouble>)> answer) override;
  void Play(const AdEvent& film, const std::string& placement) override;
};

}  // namespace framework
