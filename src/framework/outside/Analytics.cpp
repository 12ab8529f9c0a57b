#include "framework/outside/Analytics.h"

#include <iterator>

#include "engine/base/files/Secrets.h"
#include "engine/base/run/Log.h"
#include "engine/store/Settings.h"
#include "framework/outside/Device.h"
#include "framework/outside/script/Answers.h"

namespace framework {
namespace {

constexpr auto kToken = "Outside.AuthToken";

const char* NameOf(Analytics::Sink sink) {
  constexpr const char* kNames[] = {"Usage", "Sdk", "Service"};
  return kNames[static_cast<int>(sink)];
}

}  // namespace

void Analytics::Emit(Sink sink, const std::string& event, Fields fields) {
  if (sink == Sink::Sdk && commonFields_) {
    Fields common = commonFields_();
    common.insert(common.end(), std::make_move_iterator(fields.begin()), std::make_move_iterator(fields.end()));
    fields = std::move(common);
  }
  Recorder::Instance().Record(NameOf(sink), event, std::move(fields));
}

void Analytics::Flush(Sink sink) {
  Recorder::Instance().Record(NameOf(sink), "flush");
}

void Analytics::SetUserFields(Fields fields) {
  Recorder::Instance().Record(NameOf(Sink::Sdk), "setUser", std::move(fields));
}

void Analytics::SetUserFieldsOnce(Fields fields) {
  Recorder::Instance().Record(NameOf(Sink::Sdk), "setUserOnce", std::move(fields));
}

void Analytics::EmitOnce(const std::string& event, Fields fields) {
  engine::Settings& settings = engine::Settings::Instance();
  const std::string once = "Outside.First." + event;
  if (settings.GetBool(once)) return;
  settings.SetBool(once, true);
  Emit(Sink::Sdk, event, std::move(fields));
}

std::string Analytics::DistinctId() const {
  return InstallId();
}

std::string Analytics::AuthToken() const {
  const std::string token = engine::Settings::Instance().GetString(kToken);
  engine::RegisterSecret(token);
  return token;
}

void Analytics::SaveToken(const std::string& token) {
  engine::RegisterSecret(token);
  engine::Settings::Instance().SetString(kToken, token);
  Recorder::Instance().Record(NameOf(Sink::Usage), "saveToken", {{"token", token}});
}

void Analytics::ActivateToken() {
  engine::Log::Info("============ activateToken");
  Recorder::Instance().Record(NameOf(Sink::Usage), "activateToken");
  Answers::Instance().Later([this] {
    if (AuthToken().empty()) SaveToken(NewId());
  });
}

}  // namespace framework
