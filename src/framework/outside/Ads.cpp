#include "framework/outside/Ads.h"

#include <utility>

#include "framework/outside/script/Answers.h"
#include "framework/outside/script/Recorder.h"
#include "framework/outside/script/Script.h"

namespace framework {
namespace {

constexpr auto kAds = "Ads";

}  // namespace

void Ads::Init(std::function<void()> done) {
  Recorder::Instance().Record(kAds, "init");
  Answers::Instance().Later([this, done = std::move(done)] {
    initialised_ = true;
    if (done) done();
  });
}

void Ads::Load(const AdUnit& unit) {
  Recorder::Instance().Record(kAds, "load", {{"unit", unit.id}});
  Search(unit, [this, unit](const std::optional<Trouble>& trouble) {
    AdEvent event = About(unit);
    if (trouble) {
      event.errorCode = trouble->code;
      event.error = trouble->text;
      LoadFailed(event);
    } else {
      ready_[unit] = true;
      Loaded(event);
    }
  });
}

bool Ads::Ready(const AdUnit& unit) const {
  const auto found = ready_.find(unit);
  return found != ready_.end() && found->second;
}

int Ads::Show(const AdUnit& unit, const std::string& placement) {
  Recorder::Instance().Record(kAds, "show", {{"unit", unit.id}, {"placement", placement}});
  const AdEvent ad = About(unit, ++lastAd_);
  if (std::exchange(ready_[unit], false)) {
    Play(ad, placement);
  } else {
    Answers::Instance().Later([this, ad] { FailToBegin(ad, {kNothingLoaded, "nothing is loaded"}); });
  }
  return ad.showId;
}

void Ads::SetUser(const std::string& id) {
  Recorder::Instance().Record(kAds, "setUser", {{"id", id}});
}

void Ads::ShowDebugWindow() {
  Recorder::Instance().Record(kAds, "showDebugWindow");
}

AdEvent Ads::About(const AdUnit& unit, int showId) {
  return {.unit = unit, .showId = showId, .network = "Brightwick", .networkPlacement = "gazette"};
}

void Ads::Begin(const AdEvent& ad) {
  Displayed(ad);
  RevenuePaid(ad);
}

void Ads::FailToBegin(AdEvent ad, const Trouble& trouble) {
  ad.errorCode = trouble.code;
  ad.error = trouble.text;
  DisplayFailed(ad);
}

void Ads::End(const AdEvent& ad, bool rewarded) {
  if (rewarded && ad.unit.format == AdFormat::Rewarded) Rewarded(ad);
  Hidden(ad);
}

void ScriptedAds::Search(const AdUnit&, std::function<void(std::optional<Trouble>)> answer) {
  Script::Instance().Ask("Ads.load", [answer = std::move(answer)](const Outcome& outcome) {
    answer(outcome.Succeeds() ? std::nullopt : std::optional(Trouble{outcome.code, outcome.value}));
  });
}

void ScriptedAds::Play(const AdEvent& ad, const std::string& placement) {
  const auto show = [=, this](const Outcome& shown) {
    if (!shown.Succeeds()) return FailToBegin(ad, {shown.code, shown.value});
    Begin(ad);
    Script::Instance().Ask(
        "Ads.reward", [this, ad](const Outcome& seen) { End(ad, seen.Succeeds()); }, placement);
  };
  Script::Instance().Ask("Ads.show", show, placement);
}

}  // namespace framework
