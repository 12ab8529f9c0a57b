#pragma once

#include <unordered_map>
#include <vector>

#include "engine/base/links/Delegate.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/values/Value.h"
#include "game/core/services/EventId.h"

namespace game {

class UGuiForm;

/// Sends events from room to room. The newest listener is called first, and all of them before `NotifyEvent` returns.
///
///     EventManager::Instance().AddEventListener(EventId::CoinsChanged, engine::On<&Purse::OnCoins>(this));
///     void Purse::OnCoins(engine::Args& args);
///
/// Remove every listener that you add. Forms use `UGuiForm::AddEventListener`, which removes it automatically.
class EventManager : public engine::Singleton<EventManager> {
 public:
  using EventDelegate = engine::Delegate<void(engine::Args&)>;

  /// Adding the same listener twice is an error, even if a form added it first.
  void AddEventListener(EventId id, EventDelegate listener) { Add(id, std::move(listener), nullptr); }
  /// Removes the newest match, whoever added it.
  void RemoveEventListener(EventId id, const EventDelegate& listener) { Remove(id, listener, nullptr); }
  // The same for a form, which only sees its own listeners
  void AddUIEventListener(const UGuiForm& form, EventId id, EventDelegate listener) {
    Add(id, std::move(listener), &form);
  }
  void RemoveUIEventListener(const UGuiForm& form, EventId id, const EventDelegate& listener) {
    Remove(id, listener, &form);
  }

  /// Listeners share the arguments and may change them. They may also add and remove listeners and send events: removed
  /// listeners are skipped, and new ones are called from the next event on. If a listener throws, the exception reaches
  /// the caller of `NotifyEvent`, and the remaining listeners are not called.
  void NotifyEvent(EventId id, engine::Args args = {});

 private:
  struct EventEntity {
    EventDelegate func;  ///< empty once the listener was removed
    const UGuiForm* form;
    bool Matches(const EventDelegate& listener, const UGuiForm* of) const;
  };
  /// The listeners of one event. None is erased while the event is being sent.
  struct Listeners {
    std::vector<EventEntity> all;
    int sending = 0;
    void Tidy();
  };
  void Add(EventId id, EventDelegate listener, const UGuiForm* form);
  void Remove(EventId id, const EventDelegate& listener, const UGuiForm* form);

  std::unordered_map<EventId, Listeners> listeners_;
};

}  // namespace game
