#pragma once

#include <algorithm>
#include <memory>
#include <utility>
#include <vector>

#include "engine/base/text/Format.h"
#include "framework/Error.h"
#include "framework/flow/EventComponent.h"
#include "framework/flow/ReferencePool.h"
#include "game/core/GameEntry.h"

namespace game {

/// Subscribes its owner to events of the framework, and unsubscribes when it is destroyed.
class EventSubscriber {
 public:
  using Handler = framework::EventComponent::Handler;
  using Pool = framework::ReferencePool<EventSubscriber>;

  EventSubscriber() = default;
  EventSubscriber(const EventSubscriber&) = delete;
  ~EventSubscriber() { UnSubscribeAll(); }

  /// Takes a subscriber from the pool. Give it back with `Pool::GiveBack`.
  static std::unique_ptr<EventSubscriber> Create(void* owner) {
    std::unique_ptr<EventSubscriber> taken = Pool::Take();
    taken->owner_ = owner;
    return taken;
  }
  void* Owner() const { return owner_; }

  void Subscribe(framework::EventKind kind, Handler handler) {
    if (!handler) throw framework::Error("Event handler is invalid.");
    events_ = GameEntry::Event();
    events_->Subscribe(kind, handler);
    handlers_.emplace_back(kind, std::move(handler));
  }
  void UnSubscribe(framework::EventKind kind, const Handler& handler) {
    const auto found = std::find(handlers_.begin(), handlers_.end(), std::pair(kind, handler));
    if (found == handlers_.end()) {
      throw framework::Error(engine::Format("Event '{0}' not exists specified handler.", static_cast<int>(kind)));
    }
    handlers_.erase(found);
    if (events_) events_->Unsubscribe(kind, handler);
  }
  void UnSubscribeAll() {
    for (const auto& [kind, handler] : std::exchange(handlers_, {})) {
      if (events_) events_->Unsubscribe(kind, handler);
    }
  }
  /// Called when the subscriber returns to the pool.
  void Clear() {
    UnSubscribeAll();
    owner_ = nullptr;
  }

 private:
  void* owner_ = nullptr;
  engine::Ref<framework::EventComponent> events_;  ///< some owners outlive the framework
  std::vector<std::pair<framework::EventKind, Handler>> handlers_;
};

}  // namespace game
