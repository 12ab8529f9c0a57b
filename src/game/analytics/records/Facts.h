#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "game/core/utils/Properties.h"

namespace game {

/// Values of the game that records and experiments need, by name. Facts.cpp lists the names. The owner of a value
/// provides a function that reads it; until then, a new player's value is used:
///
///     Facts::Instance().Provide("coin", [this] { return model_.CoinCount; });
class Facts : public engine::Singleton<Facts> {
 public:
  template <class F>
  void Provide(std::string_view name, F read) {
    Set(name, [read = std::move(read)] { return AsText(read()); });
  }

  std::string Get(std::string_view name) const;
  /// Returns 0 if the value is not a whole number.
  int Number(std::string_view name) const { return engine::ParseOr(Get(name), 0); }
  bool Holds(std::string_view name) const { return Get(name) == "True"; }

  /// Adds the facts that every usage record has, in their order.
  void AddCommon(Properties& properties) const;
  /// Returns the facts that the analytics SDK requests before each event.
  Properties GetDynamicProperties() const;

 private:
  friend class Singleton<Facts>;
  Facts();
  ~Facts() = default;

  using Reader = std::function<std::string()>;
  void Set(std::string_view name, Reader read);
  std::string Read(size_t index) const;
  void AddFact(size_t index, std::string_view key, Properties& properties) const;

  std::vector<Reader> readers_;
  std::vector<size_t> dynamic_;
};

}  // namespace game
