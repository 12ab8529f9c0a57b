#pragma once

#include <optional>
#include <set>
#include <string>

#include "engine/base/text/Json.h"

namespace framework {

/// Values and experiments that a server would decide. A file of the content takes the server's place: `remote.json`,
/// {"values": {"name": ...}, "parameters": {"name": "..."}}.
class ABTest {
 public:
  /// These return `otherwise` for whatever the file lacks.
  std::string Remote(const std::string& key, const std::string& otherwise) const {
    return Find("values", key, otherwise);
  }
  std::string GetParamStringValue(const std::string& name, const std::string& otherwise) const;
  bool GetParamBoolValue(const std::string& name, bool otherwise) const;
  void Trigger(const std::string& experiment);
  /// Whether Trigger() has put the player into the experiment in this run.
  bool BelongsToExperiment(const std::string& experiment) const { return triggered_.contains(experiment); }
  /// Returns the names of all these experiments, separated by commas.
  std::string GetExperimentMark() const;

 private:
  std::string Find(const char* part, const std::string& name, const std::string& otherwise) const;
  const engine::Json& File() const;

  mutable std::optional<engine::Json> file_;
  std::set<std::string> triggered_;
};

}  // namespace framework
