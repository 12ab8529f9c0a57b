#include "game/core/services/EventManager.h"

#include <algorithm>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"

namespace game {

bool EventManager::EventEntity::Matches(const EventDelegate& listener, const UGuiForm* of) const {
  // A new listener at the address of a destroyed one is a different listener.
  return func && func == listener && func.OwnerGone() == listener.OwnerGone() && (!of || form == of);
}

void EventManager::Listeners::Tidy() {
  if (sending == 0) std::erase_if(all, [](const EventEntity& one) { return !one.func; });
}

void EventManager::Add(EventId id, EventDelegate listener, const UGuiForm* form) {
  std::vector<EventEntity>& list = listeners_[id].all;
  if (std::any_of(list.begin(), list.end(), [&](const EventEntity& one) { return one.Matches(listener, form); })) {
    // The same listener was added twice
    return engine::Log::Error(
        engine::Format("重复添加事件监听,eventId={0},eventFunc = {1},uiGui = ", id, listener.Name()));
  }
  list.push_back({std::move(listener), form});
}

void EventManager::Remove(EventId id, const EventDelegate& listener, const UGuiForm* form) {
  const auto known = listeners_.find(id);
  if (known == listeners_.end()) return;
  std::vector<EventEntity>& list = known->second.all;
  const auto newest =
      std::find_if(list.rbegin(), list.rend(), [&](const EventEntity& one) { return one.Matches(listener, form); });
  if (newest == list.rend()) {
    // There is no such listener
    return engine::Log::Error(engine::Format("－－－－－－－》要删除的事件监听不存在eventId= {0} ", id));
  }
  newest->func = nullptr;
  known->second.Tidy();
}

void EventManager::NotifyEvent(EventId id, engine::Args args) {
  const auto known = listeners_.find(id);
  if (known == listeners_.end()) return;
  Listeners& listeners = known->second;
  struct SendingGuard {
    explicit SendingGuard(Listeners& listeners) : listeners(listeners) { ++listeners.sending; }
    ~SendingGuard() {
      --listeners.sending;
      listeners.Tidy();
    }
    Listeners& listeners;
  } guard(listeners);
  for (size_t left = listeners.all.size(); left > 0; --left) {
    const EventDelegate listener = listeners.all[left - 1].func;
    if (listener) listener(args);
  }
}

}  // namespace game
