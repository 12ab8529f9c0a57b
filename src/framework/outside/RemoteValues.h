#pragma once

#include <optional>
#include <string>

#include "engine/base/text/Json.h"

namespace framework {

/// Values and experiments that a server would decide. A file of the content takes the server's place: `remote.json`,
/// {"values": {"name": ...}, "parameters": {"name": "..."}}.
class RemoteValues {
 public:
  /// These return `otherwise` for whatever the file lacks.
  std::string Remote(const std::string& key, const std::string& otherwise) const {
    return Find("values", key, otherwise);
  }
  std::string Param(const std::string& name, const std::string& otherwise) const;
  void Trigger(const std::string& experiment);

 private:
  std::string Find(const char* part, const std::string& name, const std::string& otherwise) const;
  const engine::Json& File() const;

  mutable std::optional<engine::Json> file_;
};

}  // namespace framework
