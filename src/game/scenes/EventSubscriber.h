#pragma once

#include <utility>
#include <vector>

#include "framework/flow/EventComponent.h"
#include "game/core/GameEntry.h"

namespace game {

/// Subscribes its owner to events of the framework, and unsubscribes when it is destroyed.
class EventSubscriber {
 public:
  using Handler = framework::EventComponent::Handler;

  EventSubscriber() = default;
  EventSubscriber(const EventSubscriber&) = delete;
  ~EventSubscriber() { UnSubscribeAll(); }

  void Subscribe(framework::EventKind kind, Handler handler) {
    events_ = GameEntry::Event();
    events_->Subscribe(kind, handler);
    handlers_.emplace_back(kind, std::move(handler));
  }
  void UnSubscribeAll() {
    for (const auto& [kind, handler] : std::exchange(handlers_, {})) {
      if (events_) events_->Unsubscribe(kind, handler);
    }
  }

 private:
  engine::Ref<framework::EventComponent> events_;  ///< some owners outlive the framework
  std::vector<std::pair<framework::EventKind, Handler>> handlers_;
};

}  // namespace game
