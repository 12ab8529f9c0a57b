#pragma once

#include <memory>
#include <string>
#include <unordered_map>

#include "engine/base/values/Value.h"
#include "framework/FrameworkComponent.h"
#include "framework/data/FileRequest.h"

namespace framework {

/// Reads configurations in the game's own format.
class IConfigHelper {
 public:
  virtual ~IConfigHelper() = default;
  /// Adds each entry to the configuration. Loading fails if it returns false or throws; entries already added stay.
  virtual bool ParseConfig(const FileContent& content, const engine::Value& userData) = 0;
};

/// Configuration values by name, each in four forms.
class ConfigComponent : public FrameworkComponent {
 public:
  void SetHelper(std::unique_ptr<IConfigHelper> helper) { helper_ = std::move(helper); }
  /// Reports the result with the event ConfigLoaded or ConfigFailed.
  void Load(const std::string& name, const std::string& asset, int priority, engine::Value userData = {});

  /// Returns false if there is already an entry of that name.
  bool AddConfig(const std::string& name, bool asBool, int asInt, float asFloat, std::string text);
  /// These throw for an unknown name. An empty name gives false, 0 and "".
  bool GetBool(const std::string& name) const { return Find(name).asBool; }
  int GetInt(const std::string& name) const { return Find(name).asInt; }
  float GetFloat(const std::string& name) const { return Find(name).asFloat; }
  const std::string& GetString(const std::string& name) const { return Find(name).text; }

 private:
  struct Entry {
    bool asBool = false;
    int asInt = 0;
    float asFloat = 0;
    std::string text;
  };
  const Entry& Find(const std::string& name) const;

  std::unique_ptr<IConfigHelper> helper_;
  std::unordered_map<std::string, Entry> entries_;
};

}  // namespace framework
