#include "framework/outside/Ads.h"

#include <utility>

#include "framework/outside/script/Answers.h"
#include "framework/outside/script/Recorder.h"
#include "framework/outside/script/Script.h"

namespace framework {
namespace {

constexpr auto kService = "Ads";

}  // namespace

void Ads::Init(std::function<void()> done) {
  Recorder::Instance().Record(kService, "init");
  Answers::Instance().Later([this, done = std::move(done)] {
    initialised_ = true;
    if (done) done();
  });
}

void Ads::Load(const AdUnit& unit) {
  Recorder::Instance().Record(kService, "load", {{"unit", unit.id}});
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

void Ads::Show(const AdUnit& unit, const std::string& placement) {
  Recorder::Instance().Record(kService, "show", {{"unit", unit.id}, {"placement", placement}});
  if (std::exchange(ready_[unit], false)) return Play(unit, placement);
  Answers::Instance().Later([this, unit] { FailToBegin(unit, {-1, "nothing is loaded"}); });
}

void Ads::SetUser(const std::string& id) {
  Recorder::Instance().Record(kService, "setUser", {{"id", id}});
}

void Ads::ShowDebugWindow() {
  Recorder::Instance().Record(kService, "showDebugWindow");
}

AdEvent Ads::About(const AdUnit& unit) const {
  return {.unit = unit, .network = "Brightwick", .networkPlacement = "gazette"};
}

void Ads::Begin(const AdUnit& unit) {
  Displayed(About(unit));
  RevenuePaid(About(unit));
}

void Ads::FailToBegin(const AdUnit& unit, const Trouble& trouble) {
  AdEvent event = About(unit);
  event.errorCode = trouble.code;
  event.error = trouble.text;
  DisplayFailed(event);
}

void Ads::End(const AdUnit& unit, bool rewarded) {
  if (rewarded && unit.format == AdFormat::Rewarded) Rewarded(About(unit));
  Hidden(About(unit));
}

void ScriptedAds::Search(const AdUnit&, std::function<void(std::optional<Trouble>)> answer) {
  Script::Instance().Ask("Ads.load", [answer = std::move(answer)](const Outcome& outcome) {
    answer(outcome.Succeeds() ? std::nullopt : std::optional(Trouble{outcome.code, outcome.value}));
  });
}

void ScriptedAds::Play(const AdUnit& unit, const std::string& placement) {
  const auto show = [=, this](const Outcome& shown) {
    if (!shown.Succeeds()) return FailToBegin(unit, {shown.code, shown.value});
    Begin(unit);
    Script::Instance().Ask(
        "Ads.reward", [this, unit](const Outcome& seen) { End(unit, seen.Succeeds()); }, placement);
  };
  Script::Instance().Ask("Ads.show", show, placement);
}

}  // namespace framework
