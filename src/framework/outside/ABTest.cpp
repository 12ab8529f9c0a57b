#include "framework/outside/ABTest.h"

#include "engine/base/files/Files.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Text.h"
#include "framework/outside/script/Recorder.h"

namespace framework {
namespace {

constexpr auto kFile = "remote.json";

}  // namespace

const engine::Json& ABTest::File() const {
  if (file_) return *file_;
  std::string problem;
  if (const auto text = engine::Files::Instance().Content().Read(kFile)) file_ = engine::ParseJson(*text, problem);
  if (!problem.empty()) engine::Log::Error(std::string(kFile) + ": " + problem);
  if (!file_ || !file_->is_object()) file_ = engine::Json::object();
  return *file_;
}

std::string ABTest::Find(const char* part, const std::string& name, const std::string& otherwise) const {
  const engine::Json values = File().value(part, engine::Json::object());
  const auto found = values.find(name);
  if (found == values.end()) return otherwise;
  return found->is_string() ? found->get<std::string>() : found->dump();
}

std::string ABTest::GetParamStringValue(const std::string& name, const std::string& otherwise) const {
  return Find("parameters", name, otherwise);
}

bool ABTest::GetParamBoolValue(const std::string& name, bool otherwise) const {
  const std::string value = engine::Lower(GetParamStringValue(name, otherwise ? "true" : "false"));
  return value == "true" || value == "1";
}

std::string ABTest::GetExperimentMark() const {
  std::string mark;
  for (const std::string& experiment : triggered_) mark += (mark.empty() ? "" : ",") + experiment;
  return mark;
}

void ABTest::Trigger(const std::string& experiment) {
  triggered_.insert(experiment);
  Recorder::Instance().Record("RemoteValues", "trigger", {{"experiment", experiment}});
}

}  // namespace framework
