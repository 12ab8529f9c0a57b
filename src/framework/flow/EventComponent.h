#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "engine/base/links/Delegate.h"
#include "engine/base/links/Ref.h"
#include "engine/base/values/Value.h"
#include "framework/FrameworkComponent.h"

namespace framework {

class UIForm;

enum class EventKind {
  ConfigLoaded,
  ConfigFailed,
  TableLoaded,
  TableFailed,
  DictionaryLoaded,
  DictionaryFailed,
  FormOpened,
  SceneLoaded,
  SceneFailed,
  SceneProgress,
  SceneDependency,
  SceneUnloaded,
  DownloadDone,
  DownloadFailed,
  DownloadProgress,
};

/// What has become of a request. Each kind of event fills the fields that apply to it.
struct Event {
  engine::Value userData;  ///< from the request; listeners recognise their own requests by it
  std::string name;        ///< of the configuration, table or dictionary
  std::string asset;       ///< the asset; for a download, where the file is saved
  std::string url;
  std::string error;
  double seconds = 0;  ///< how long it took
  float progress = 0;  ///< from 0 to 1
  int64_t bytes = 0;   ///< received so far
  engine::Ref<UIForm> form;
};

/// Sends the framework's events to the game. `Fire` only adds them to a queue. Once a step, everything in the queue is
/// delivered in order.
class EventComponent : public FrameworkComponent {
 public:
  using Handler = engine::Delegate<void(const Event&)>;

  /// Handlers are called in the order in which they subscribed. No handler can subscribe twice.
  void Subscribe(EventKind kind, Handler handler);
  void Unsubscribe(EventKind kind, const Handler& handler);
  void Fire(EventKind kind, Event event);

  void Deliver();

 private:
  struct Fired {
    EventKind kind;
    Event event;
  };
  std::map<EventKind, std::vector<Handler>> handlers_;
  std::vector<Fired> queue_;
};

}  // namespace framework
