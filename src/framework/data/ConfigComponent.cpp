#include "framework/data/ConfigComponent.h"

#include "engine/base/text/Format.h"
#include "framework/Error.h"

namespace framework {

void ConfigComponent::Load(const std::string& name, const std::string& asset, int priority, engine::Value userData) {
  framework::Load(Object(), {name, asset, priority, userData, EventKind::ConfigLoaded, EventKind::ConfigFailed},
                  [=, this](const FileContent& content) {
                    if (!helper_) throw Error("No config helper is set.");
                    if (!helper_->ParseConfig(content, userData)) {
                      throw Error(engine::Format("Can not parse config '{0}'.", name));
                    }
                  });
}

bool ConfigComponent::AddConfig(const std::string& name, bool asBool, int asInt, float asFloat, std::string text) {
  return entries_.try_emplace(name, Entry{asBool, asInt, asFloat, std::move(text)}).second;
}

const ConfigComponent::Entry& ConfigComponent::Find(const std::string& name) const {
  static const Entry none;
  if (name.empty()) return none;
  const auto found = entries_.find(name);
  if (found == entries_.end()) throw Error(engine::Format("Config name '{0}' is not exist.", name));
  return found->second;
}

}  // namespace framework
