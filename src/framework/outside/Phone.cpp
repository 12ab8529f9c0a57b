#include "framework/outside/Phone.h"

#include <utility>

#include "framework/outside/script/Recorder.h"
#include "framework/outside/script/Script.h"

namespace framework {

void Haptics::Pulse(int milliseconds, int amplitude) {
  Recorder::Instance().Record("Haptics", "pulse",
                              {{"ms", std::to_string(milliseconds)}, {"amplitude", std::to_string(amplitude)}});
}

void Haptics::Pattern(const std::vector<int>& milliseconds) {
  std::string list;
  for (const int part : milliseconds) list += (list.empty() ? "" : ",") + std::to_string(part);
  Recorder::Instance().Record("Haptics", "pattern", {{"ms", list}});
}

void InstalledApps::Start(const std::string& id) {
  Recorder::Instance().Record("InstalledApps", "start", {{"id", id}});
}

void InstalledApps::OpenStorePage(const std::string& id) {
  Recorder::Instance().Record("InstalledApps", "storePage", {{"id", id}});
}

void LogIn::SignIn(const std::string& provider, Done done) {
  Recorder::Instance().Record("LogIn", "signIn", {{"provider", provider}});
  Script::Instance().Ask("LogIn.signIn", [done = std::move(done)](const Outcome& outcome) { done(outcome.value); });
}

void LogIn::SignOut() {
  Recorder::Instance().Record("LogIn", "signOut");
}

}  // namespace framework
