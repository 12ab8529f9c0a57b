#pragma once

#include <algorithm>
#include <initializer_list>
#include <utility>
#include <vector>

namespace engine {

/// A map that keeps the order in which keys were added, for records that are saved or sent. It searches its keys one by
/// one, so use it for a few hundred entries at most. References to values are valid until a key is added or removed.
template <class Key, class T>
class OrderedMap {
 public:
  using value_type = std::pair<Key, T>;
  using Entries = std::vector<value_type>;

  OrderedMap() = default;
  OrderedMap(std::initializer_list<value_type> entries) {
    for (const auto& [key, value] : entries) (*this)[key] = value;
  }

  /// Returns the value of a key, which is added at the end if it is new.
  template <class K>
  T& operator[](const K& key) {
    if (T* found = Find(key)) return *found;
    return entries_.emplace_back(Key(key), T()).second;
  }
  template <class K>
  T* Find(const K& key) {
    const auto found = Place(key);
    return found == entries_.end() ? nullptr : &found->second;
  }
  template <class K>
  const T* Find(const K& key) const {
    return const_cast<OrderedMap*>(this)->Find(key);
  }
  template <class K>
  T Get(const K& key, T otherwise = T()) const {
    const T* found = Find(key);
    return found ? *found : std::move(otherwise);
  }
  template <class K>
  bool Has(const K& key) const {
    return Find(key) != nullptr;
  }
  template <class K>
  bool Remove(const K& key) {
    const auto found = Place(key);
    if (found == entries_.end()) return false;
    entries_.erase(found);
    return true;
  }
  void Clear() { entries_.clear(); }
  int Count() const { return static_cast<int>(entries_.size()); }
  bool Empty() const { return entries_.empty(); }

  auto begin() { return entries_.begin(); }
  auto end() { return entries_.end(); }
  auto begin() const { return entries_.begin(); }
  auto end() const { return entries_.end(); }
  friend bool operator==(const OrderedMap&, const OrderedMap&) = default;

 private:
  template <class K>
  auto Place(const K& key) {
    return std::find_if(entries_.begin(), entries_.end(), [&](const value_type& entry) { return entry.first == key; });
  }

  Entries entries_;
};

}  // namespace engine
