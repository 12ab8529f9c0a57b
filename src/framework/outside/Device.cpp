#include "framework/outside/Device.h"

#include "engine/base/text/Guid.h"
#include "engine/base/text/Text.h"
#include "engine/store/Settings.h"

namespace framework {
namespace {

constexpr auto kDevice = "Device", kHost = "Host";

}  // namespace

std::string NewId() {
  return engine::Replace(engine::NewGuid(), "-", "");
}

std::string InstallId() {
  engine::Settings& settings = engine::Settings::Instance();
  constexpr auto kName = "Outside.InstallId";
  if (!settings.Has(kName)) settings.SetString(kName, NewId());
  return settings.GetString(kName);
}

void Device::ShowLoading() {
  Recorder::Instance().Record(kDevice, "showLoading");
}

void Device::HideLoading() {
  Recorder::Instance().Record(kDevice, "hideLoading");
}

void Device::ShowToast(const std::string& text) {
  Recorder::Instance().Record(kDevice, "showToast", {{"text", text}});
}

void Device::RecordUsage(const std::string& event, Fields fields) {
  Recorder::Instance().Record(kHost, event, std::move(fields));
}

void Device::RecordSend() {
  Recorder::Instance().Record(kHost, "RecordSend");
}

void Device::RecordAdRevenue(Fields fields) {
  Recorder::Instance().Record(kHost, "adRevenue", std::move(fields));
}

}  // namespace framework
