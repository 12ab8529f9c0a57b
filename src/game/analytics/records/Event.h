#pragma once

#include <cstddef>
#include <string_view>
#include <tuple>
#include <utility>

#include "game/analytics/records/EventParts.h"
#include "game/analytics/records/Properties.h"

namespace game::TLog {

/// Hands a record of any name to the queue, which sends one every fifth step. Milestones go to the advertisers' service
/// instead of the host. On test builds and the devices of testers nothing is recorded.
void Record(std::string_view name, Properties told, bool milestone = false);
/// Nobody hears of players in countries that do not matter.
void SendToSdk(std::string_view name, Properties told);
void SendTracked(std::string_view name, Properties told);

/// A name and, in order, the parts that its record is made of.
template <class... Parts>
class EventTable {
 public:
  constexpr explicit EventTable(const char* name, Parts... parts) : name_(name), parts_(parts...) {}

 protected:
  static bool MayTell() { return !(Parts::kWaits || ...) || GameLoaded(); }

  template <class... Values>
  Properties Tell(const Values&... values) const {
    constexpr size_t kTaken = (size_t{0} + ... + Parts::kTakes);
    static_assert(sizeof...(Values) == kTaken, "an event takes one value for each key that it does not know itself");
    Properties told;
    AddFrom<0, 0>(told, std::forward_as_tuple(values...));
    return told;
  }

  const char* name_;

 private:
  template <size_t part, size_t value, class Values>
  void AddFrom(Properties& told, const Values& values) const {
    if constexpr (part < sizeof...(Parts)) {
      using Part = std::tuple_element_t<part, std::tuple<Parts...>>;
      if constexpr (Part::kTakes == 0) {
        std::get<part>(parts_).Add(told);
      } else {
        std::get<part>(parts_).Add(told, std::get<value>(values));
      }
      AddFrom<part + 1, value + Part::kTakes>(told, values);
    }
  }

  std::tuple<Parts...> parts_;
};

/// One kind of usage record. It is called like a function, with a value for each of its keys that take one:
///
///     constexpr Event StoreClick{"store_click", kCommon, kStoreSession, Text{"click_item"}};
///     StoreClick("Gem100");
template <class... Parts>
class Event : public EventTable<Parts...> {
 public:
  using EventTable<Parts...>::EventTable;
  template <class... Values>
  void operator()(const Values&... values) const {
    if (this->MayTell()) Record(this->name_, this->Tell(values...));
  }
};
template <class... Parts>
Event(const char*, Parts...) -> Event<Parts...>;

/// Goes to the analytics SDK and, with the common parameters and "_new" after its name, to the usage records.
template <class... Parts>
class TrackedEvent : public EventTable<Parts...> {
 public:
  using EventTable<Parts...>::EventTable;
  template <class... Values>
  void operator()(const Values&... values) const {
    SendTracked(this->name_, this->Tell(values...));
  }
};
template <class... Parts>
TrackedEvent(const char*, Parts...) -> TrackedEvent<Parts...>;

/// Goes to the analytics SDK alone.
template <class... Parts>
class SdkEvent : public EventTable<Parts...> {
 public:
  using EventTable<Parts...>::EventTable;
  template <class... Values>
  void operator()(const Values&... values) const {
    SendToSdk(this->name_, this->Tell(values...));
  }
};
template <class... Parts>
SdkEvent(const char*, Parts...) -> SdkEvent<Parts...>;

}  // namespace game::TLog
