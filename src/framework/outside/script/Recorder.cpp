#include "framework/outside/script/Recorder.h"

#include <algorithm>

#include "engine/base/files/Secrets.h"
#include "engine/base/text/Text.h"

namespace framework {
namespace {

constexpr size_t kMaxCalls = 2'000;

}  // namespace

std::string Recorder::Call::Get(std::string_view field) const {
  const auto found = std::find_if(fields.begin(), fields.end(), [&](const auto& one) { return one.first == field; });
  return found == fields.end() ? "" : found->second;
}

void Recorder::Record(std::string service, std::string name, Fields fields) {
  for (auto& [field, text] : fields) {
    text = engine::Lower(field).find("token") == std::string::npos ? engine::WithoutSecrets(std::move(text))
                                                                   : engine::Masked(text);
  }
  const Call call{std::move(service), std::move(name), std::move(fields)};
  if (keeps_) calls_.push_back(call);
  if (calls_.size() > kMaxCalls) calls_.pop_front();
  Recorded(call);
}

const Recorder::Call* Recorder::Last(std::string_view service, std::string_view name) const {
  const auto found = std::find_if(calls_.rbegin(), calls_.rend(),
                                  [&](const Call& call) { return call.service == service && call.name == name; });
  return found == calls_.rend() ? nullptr : &*found;
}

int Recorder::Count(std::string_view service, std::string_view name) const {
  return static_cast<int>(std::count_if(
      calls_.begin(), calls_.end(), [&](const Call& call) { return call.service == service && call.name == name; }));
}

}  // namespace framework
