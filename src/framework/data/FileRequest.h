#pragma once

#include <functional>
#include <string>

#include "engine/base/values/Value.h"
#include "framework/flow/EventComponent.h"

namespace engine {
class SceneObject;
}

namespace framework {

/// The content of a file from which a configuration, table or dictionary is read.
struct FileContent {
  enum class Kind { Text, Bytes, Neither };
  Kind kind = Kind::Neither;
  std::string data;
};

/// A file that the framework loads for one of its components, and the events that report the result.
struct FileRequest {
  std::string name;
  std::string asset;
  int priority = 0;
  engine::Value userData;
  EventKind loaded, failed;
};

/// Loads the file through the resources of `framework` and passes it to `read`. If `read` throws, loading has failed.
void Load(engine::SceneObject& framework, FileRequest request, std::function<void(const FileContent&)> read);

}  // namespace framework
