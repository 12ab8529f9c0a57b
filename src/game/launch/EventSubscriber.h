#pragma once

#include <utility>
#include <vector>

#include "framework/flow/EventComponent.h"
#include "game/core/GameEntry.h"

namespace game {

/// Remembers what its owner listens to among the events of the framework, and ends it with him.
class EventSubscriber {
 public:
  using Handler = framework::EventComponent::Handler;

  EventSubscriber() = default;
  EventSubscriber(const EventSubscriber&) = delete;
  ~EventSubscriber() { UnSubscribeAll(); }

  void Subscribe(framework::EventKind kind, Handler handler) {
    GameEntry::Event().Subscribe(kind, handler);
    handlers_.emplace_back(kind, std::move(handler));
  }
  void UnSubscribeAll() {
    for (const auto& [kind, handler] : std::exchange(handlers_, {})) GameEntry::Event().Unsubscribe(kind, handler);
  }

 private:
  std::vector<std::pair<framework::EventKind, Handler>> handlers_;
};

}  // namespace game
