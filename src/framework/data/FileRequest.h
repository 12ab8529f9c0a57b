#pragma once

#include <functional>
#include <string>

#include "engine/base/values/Value.h"
#include "framework/flow/EventComponent.h"

namespace engine {
class SceneObject;
}

namespace framework {

/// What a configuration, a table or a dictionary is read from.
struct FileContent {
  enum class Kind { Text, Bytes, Neither };
  Kind kind = Kind::Neither;
  std::string data;
};

/// A file that the framework loads for one of its components, and the events that tell how it went.
struct FileRequest {
  std::string name;
  std::string asset;
  int priority = 0;
  engine::Value userData;
  EventKind loaded, failed;
};

/// Loads the file through the resources of `framework`. What `read` throws makes the load fail.
void Load(engine::SceneObject& framework, FileRequest request, std::function<void(const FileContent&)> read);

}  // namespace framework
