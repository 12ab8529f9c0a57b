#include "framework/data/FileRequest.h"

#include "engine/scene/SceneObject.h"
#include "framework/resources/ResourceComponent.h"

namespace framework {
namespace {

// Reads the loaded file and fires one event with the result.
class Reading {
 public:
  Reading(EventComponent& events, FileRequest request, std::function<void(const FileContent&)> read)
      : events_(events), request_(std::move(request)), read_(std::move(read)) {}

  void Read(const FileContent& content, float seconds) const {
    try {
      read_(content);
    } catch (const std::exception& thrown) {
      return Fail(thrown.what());
    }
    Event event = About();
    event.seconds = seconds;
    events_.Fire(request_.loaded, std::move(event));
  }
  void Fail(const std::string& why) const {
    Event event = About();
    event.error = why;
    events_.Fire(request_.failed, std::move(event));
  }

 private:
  Event About() const { return {.userData = request_.userData, .name = request_.name, .asset = request_.asset}; }

  EventComponent& events_;
  FileRequest request_;
  std::function<void(const FileContent&)> read_;
};

}  // namespace

void Load(engine::SceneObject& framework, FileRequest request, std::function<void(const FileContent&)> read) {
  IResourceManager& resources = framework.Get<ResourceComponent>()->Manager();
  const std::string asset = request.asset;
  const int priority = request.priority;
  const Reading reading(*framework.Get<EventComponent>(), std::move(request), std::move(read));
  const auto fail = [reading](const std::string&, LoadResourceStatus, const std::string& why, const engine::Value&) {
    reading.Fail(why);
  };
  switch (resources.HasAsset(asset)) {
    case HasAssetResult::Binary: {
      LoadBinaryCallbacks callbacks;
      callbacks.success = [reading](const std::string&, const std::string& bytes, float seconds, const engine::Value&) {
        reading.Read({FileContent::Kind::Bytes, bytes}, seconds);
      };
      callbacks.failure = fail;
      return resources.LoadBinary(asset, callbacks);
    }
    case HasAssetResult::Asset: {
      LoadAssetCallbacks callbacks;
      callbacks.success = [reading](const std::string&, const AssetRef& loaded, float seconds, const engine::Value&) {
        const bool isText = !loaded->File().empty();
        if (isText && loaded->Bytes().empty()) return reading.Fail("The file is empty.");
        reading.Read({isText ? FileContent::Kind::Text : FileContent::Kind::Neither, loaded->Bytes()}, seconds);
      };
      callbacks.failure = fail;
      return resources.LoadAsset(asset, priority, std::move(callbacks));
    }
    default:
      return reading.Fail("There is no asset '" + asset + "'.");
  }
}

}  // namespace framework
