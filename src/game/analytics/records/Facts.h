#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "game/core/utils/Properties.h"

namespace game {

/// What records and experiments have to know of the game, by name; Facts.cpp lists the names. Whoever owns a value
/// hands in how to read it; until then it is that of a new player:
///
///     Facts::Instance().Provide("coin", [this] { return model_.CoinCount; });
class Facts : public engine::Singleton<Facts> {
 public:
  template <class F>
  void Provide(std::string_view name, F read) {
    Set(name, [read = std::move(read)] { return AsText(read()); });
  }

  std::string Get(std::string_view name) const;
  /// 0 for what is no whole number.
  int Number(std::string_view name) const { return engine::ParseOr(Get(name), 0); }
  bool Holds(std::string_view name) const { return Get(name) == "True"; }

  /// Adds those that every usage record has, in their order.
  void AddCommon(Properties& told) const;
  /// Adds those that the analytics SDK asks for before each event.
  void AddDynamic(Properties& told) const;

 private:
  friend class Singleton<Facts>;
  Facts();
  ~Facts() = default;

  using Reader = std::function<std::string()>;
  void Set(std::string_view name, Reader read);
  std::string Read(size_t place) const;

  std::vector<Reader> readers_;
  std::vector<size_t> dynamic_;
};

}  // namespace game
