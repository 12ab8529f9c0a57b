#include "framework/outside/WebPage.h"

#include <utility>

#include "framework/outside/script/Recorder.h"
#include "framework/outside/script/Script.h"

namespace framework {
namespace {

constexpr auto kWebPage = "WebPage";

}  // namespace

void WebPage::Open(const std::string& address) {
  SetAddress(address);
  Recorder::Instance().Record(kWebPage, "open", {{"address", address}});
  Script::Instance().Ask("WebPage.open", [this](const Outcome& outcome) {
    if (!outcome.Succeeds()) LoadFailed(outcome.code, outcome.value);
  });
}

void WebPage::Show() {
  Recorder::Instance().Record(kWebPage, "show");
}

void WebPage::Hide() {
  Recorder::Instance().Record(kWebPage, "hide");
}

void WebPage::Run(const std::string& script, std::function<void(const std::string&)> done) {
  Recorder::Instance().Record(kWebPage, "run", {{"script", script}});
  Script::Instance().Ask("WebPage.run", [done = std::move(done)](const Outcome& outcome) {
    if (done && outcome.Succeeds()) done(outcome.value);
  });
}

void WebPage::Close() {
  Hide();
  Recorder::Instance().Record(kWebPage, "close");
}

void Review::Ask() {
  Recorder::Instance().Record("Review", "ask");
}

}  // namespace framework
