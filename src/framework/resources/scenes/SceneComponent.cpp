#include "framework/resources/scenes/SceneComponent.h"

#include <algorithm>

#include "framework/flow/EventComponent.h"
#include "framework/resources/ResourceComponent.h"

namespace framework {

using engine::Value;

void SceneComponent::Load(const std::string& asset, int priority, Value userData) {
  EventComponent& events = The<EventComponent>();
  LoadSceneCallbacks callbacks;
  callbacks.success = [this, &events](const std::string& name, float seconds, const Value& data) {
    loaded_.push_back(name);
    events.Fire(EventKind::SceneLoaded, {.userData = data, .asset = name, .seconds = seconds});
  };
  callbacks.failure = [&events](const std::string& name, LoadResourceStatus, const std::string& why,
                                const Value& data) {
    events.Fire(EventKind::SceneFailed, {.userData = data, .asset = name, .error = why});
  };
  callbacks.update = [&events](const std::string& name, float progress, const Value& data) {
    events.Fire(EventKind::SceneProgress, {.userData = data, .asset = name, .progress = progress});
  };
  The<ResourceComponent>().Manager().LoadScene(asset, priority, std::move(callbacks), std::move(userData));
}

void SceneComponent::Unload(const std::string& asset, Value userData) {
  UnloadSceneCallbacks callbacks;
  callbacks.success = [this](const std::string& name, const Value& data) {
    std::erase(loaded_, name);
    The<EventComponent>().Fire(EventKind::SceneUnloaded, {.userData = data, .asset = name});
  };
  The<ResourceComponent>().Manager().UnloadScene(asset, callbacks, userData);
}

}  // namespace framework
