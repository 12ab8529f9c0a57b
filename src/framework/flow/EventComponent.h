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

/// What became of a request. Each kind fills the fields that it has.
struct Event {
  engine::Value userData;  ///< what the request gave; listeners know their own by it
  std::string name;        ///< of the configuration, table or dictionary
  std::string asset;       ///< of a download: where the file goes
  std::string url;
  std::string error;
  double seconds = 0;  ///< how long it took
  float progress = 0;  ///< 0 to 1
  int64_t bytes = 0;   ///< so far
  engine::Ref<UIForm> form;
};

/// What the framework tells the game. Nothing is heard inside `Fire`: all that stands in the queue when a step comes to
/// its events is delivered then, in order.
class EventComponent : public FrameworkComponent {
 public:
  using Handler = engine::Delegate<void(const Event&)>;

  /// Handlers are called in the order in which they came. The same one twice is refused.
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
