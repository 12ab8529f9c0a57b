#pragma once

#include <string_view>

#include "game/analytics/TDAnalyticsHelper.h"
#include "game/analytics/records/EventParts.h"
#include "game/core/utils/Properties.h"

namespace game::TLog {

/// Adds a record to the queue, which sends one every fifth frame. Milestones go to the usage service instead of the
/// host. Nothing is recorded on test builds and testers' devices.
void Record(std::string_view name, Properties properties, bool milestone = false);
/// Sends an event to the analytics SDK, and records it with "_new" after its name.
void TrackAndRecord(std::string_view name, Properties properties);

/// A list of event parts. Headers define hundreds of events, so this is deliberately simple: std::tuple would take ten
/// times as long to compile.
template <class... Parts>
struct PartChain {
  static constexpr int kValueCount = 0;
  static constexpr bool kNeedsLoadedGame = false;
  void Add(Properties&) const {}
};
template <class First, class... Rest>
struct PartChain<First, Rest...> {
  static constexpr int kValueCount = First::kValueCount + PartChain<Rest...>::kValueCount;
  static constexpr bool kNeedsLoadedGame = First::kNeedsLoadedGame || PartChain<Rest...>::kNeedsLoadedGame;
  First first;
  PartChain<Rest...> rest;

  constexpr explicit PartChain(First first, Rest... rest) : first(first), rest(rest...) {}

  template <class... Values>
  void Add(Properties& properties, const Values&... values) const {
    if constexpr (First::kValueCount == 0) {
      first.Add(properties);
      rest.Add(properties, values...);
    } else {
      AddWithValue(properties, values...);
    }
  }

 private:
  template <class Value, class... Others>
  void AddWithValue(Properties& properties, const Value& value, const Others&... others) const {
    first.Add(properties, value);
    rest.Add(properties, others...);
  }
};

/// The name of an event and the parts of its record, in order.
template <class... Parts>
class EventTable {
 public:
  constexpr explicit EventTable(const char* name, Parts... parts) : name_(name), parts_(parts...) {}

 protected:
  static bool CanSend() { return !PartChain<Parts...>::kNeedsLoadedGame || IsGameLoaded(); }

  template <class... Values>
  Properties MakeProperties(const Values&... values) const {
    static_assert(sizeof...(Values) == PartChain<Parts...>::kValueCount,
                  "pass one value for each key that the event can't fill in itself");
    Properties properties;
    parts_.Add(properties, values...);
    return properties;
  }

  const char* name_;

 private:
  PartChain<Parts...> parts_;
};

/// A usage record. Call it like a function, with a value for each part that takes one:
///
///     constexpr Event StoreClick{"store_click", kCommon, kStoreSession, Text{"click_item"}};
///     StoreClick("Gem100");
template <class... Parts>
class Event : public EventTable<Parts...> {
 public:
  using EventTable<Parts...>::EventTable;
  template <class... Values>
  void operator()(const Values&... values) const {
    if (this->CanSend()) Record(this->name_, this->MakeProperties(values...));
  }
};
template <class... Parts>
Event(const char*, Parts...) -> Event<Parts...>;

/// An event for the analytics SDK that is also recorded as usage, with "_new" after its name and the common parameters.
template <class... Parts>
class TrackedEvent : public EventTable<Parts...> {
 public:
  using EventTable<Parts...>::EventTable;
  template <class... Values>
  void operator()(const Values&... values) const {
    TrackAndRecord(this->name_, this->MakeProperties(values...));
  }
};
template <class... Parts>
TrackedEvent(const char*, Parts...) -> TrackedEvent<Parts...>;

/// An event for the analytics SDK only.
template <class... Parts>
class SdkEvent : public EventTable<Parts...> {
 public:
  using EventTable<Parts...>::EventTable;
  template <class... Values>
  void operator()(const Values&... values) const {
    TDAnalyticsHelper::Track(this->name_, this->MakeProperties(values...));
  }
};
template <class... Parts>
SdkEvent(const char*, Parts...) -> SdkEvent<Parts...>;

}  // namespace game::TLog
