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
  const AdEvent film = About(unit, ++lastAd_);
  if (std::exchange(ready_[unit], false)) {
    Play(film, placement);
  } else {
    Answers::Instance().Later([this, film] { FailToBegin(film, {kNothingLoaded, "nothing is loaded"}); });
  }
  return film.film;
}

void Ads::SetUser(const std::string& id) {
  Recorder::Instance().Record(kAds, "setUser", {{"id", id}});
}

void Ads::ShowDebugWindow() {
  Recorder::Instance().Record(kAds, "showDebugWindow");
}

AdEvent Ads::About(const AdUnit& unit, int film) {
  return {.unit = unit, .film = film, .network = "Brightwick", .networkPlacement = "gazette"};
}

void Ads::Begin(const AdEvent& film) {
  Displayed(film);
  RevenuePaid(film);
}

void Ads::FailToBegin(AdEvent film, const Trouble& trouble) {
  film.errorCode = trouble.code;
  film.error = trouble.text;
  DisplayFailed(film);
}

void Ads::End(const AdEvent& film, bool rewarded) {
  if (rewarded && film.unit.format == AdFormat::Rewarded) Rewarded(film);
  Hidden(film);
}

void ScriptedAds::Search(const AdUnit&, std::function<void(std::optional<Trouble>)> answer) {
  Script::Instance().Ask("Ads.load", [answer = std::move(answer)](const Outcome& outcome) {
    answer(outcome.Succeeds() ? std::nullopt : std::optional(Trouble{outcome.code, outcome.value}));
  });
}

void ScriptedAds::Play(const AdEvent& film, const std::string& placement) {
  const auto show = [=, this](const Outcome& shown) {
    if (!shown.Succeeds()) return FailToBegin(film, {shown.code, shown.value});
    Begin(film);
    Script::Instance().Ask(
        "Ads.reward", [this, film](const Outcome& seen) { End(film, seen.Succeeds()); }, placement);
  };
  Script::Instance().Ask("Ads.show", show, placement);
}

}  // namespace framework
