/*
 * Queues events and later hands them to the handlers subscribed to their kind. An error in one
 * handler is logged and does not keep the others from running.
 */
#include "framework/flow/EventComponent.h"

#include <utility>

#include "engine/base/run/Log.h"
#include "engine/base/values/Contains.h"

namespace framework {

void EventComponent::Subscribe(EventKind kind, Handler handler) {
  std::vector<Handler>& handlers = handlers_[kind];
  if (engine::Contains(handlers, handler)) {
    engine::Log::Error("Event handler '" + handler.Name() + "' is already subscribed.");
    return;
  }
  handlers.push_back(std::move(handler));
}

void EventComponent::Unsubscribe(EventKind kind, const Handler& handler) {
  std::erase(handlers_[kind], handler);
}

void EventComponent::Fire(EventKind kind, Event event) {
  queue_.push_back({kind, std::move(event)});
}

void EventComponent::Deliver() {
  // The queue is emptied first, so events fired by a handler wait for the next call.
  for (const Fired& fired : std::exchange(queue_, {})) {
    // Handlers may subscribe or unsubscribe while this runs, so it walks a copy. The check against
    // the current list skips those removed meanwhile.
    const std::vector<Handler> listening = handlers_[fired.kind];
    for (const Handler& handler : listening) {
      const std::vector<Handler>& still = handlers_[fired.kind];
      if (!engine::Contains(still, handler)) continue;
      engine::TryOrLog(handler.Name(), [&] { handler(fired.event); });
    }
  }
}

}  // namespace framework
