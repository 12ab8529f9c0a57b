#pragma once

#include <unordered_map>
#include <vector>

#include "engine/base/links/Delegate.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/values/Value.h"
#include "game/core/services/EventId.h"

namespace game {

class UGuiForm;

/// Tells the rooms of the game what happened. The newest listener hears first, before `NotifyEvent` returns.
///
///     EventManager::Instance().AddEventListener(EventId::CoinsChanged, engine::On<&Purse::OnCoins>(this));
///     void Purse::OnCoins(engine::Args& args);
///
/// Whoever adds a listener removes the same one; forms use `UGuiForm::AddEventListener`, which does it by itself.
class EventManager : public engine::Singleton<EventManager> {
 public:
  using EventDelegate = engine::Delegate<void(engine::Args&)>;

  /// The same listener twice is refused, also when a form has added it.
  void AddEventListener(EventId id, EventDelegate listener) { Add(id, std::move(listener), nullptr); }
  /// The newest one, whoever added it.
  void RemoveEventListener(EventId id, const EventDelegate& listener) { Remove(id, listener, nullptr); }
  // The same for a form: only its own listeners count
  void AddUIEventListener(const UGuiForm& form, EventId id, EventDelegate listener) {
    Add(id, std::move(listener), &form);
  }
  void RemoveUIEventListener(const UGuiForm& form, EventId id, const EventDelegate& listener) {
    Remove(id, listener, &form);
  }

  /// All listeners get the same arguments and may change them. They may add, remove and notify: who was removed hears
  /// nothing any more, who is new hears the next event, and everybody else hears this one once. What one throws reaches
  /// the sender, and the others hear nothing.
  void NotifyEvent(EventId id, engine::Args args = {});

 private:
  struct EventEntity {
    EventDelegate func;  ///< none once it was removed
    const UGuiForm* form;
    bool Matches(const EventDelegate& listener, const UGuiForm* of) const;
  };
  /// Those of one event. While it is being told, each keeps its place.
  struct Listeners {
    std::vector<EventEntity> all;
    int telling = 0;
    void Tidy();
  };
  void Add(EventId id, EventDelegate listener, const UGuiForm* form);
  void Remove(EventId id, const EventDelegate& listener, const UGuiForm* form);

  std::unordered_map<EventId, Listeners> listeners_;
};

}  // namespace game
