#pragma once

#include <functional>
#include <map>
#include <string>
#include <utility>
#include <vector>

namespace engine {
class App;
class SceneObject;
}  // namespace engine

namespace game {

/// Counts how many taps on buttons click them, and finds out why the others did nothing.
class TapReport {
 public:
  /// Must be called once for each run of the game.
  void Follow(engine::App& app);

  /// Calls `tap`, which taps the button, and notes what became of it.
  void Watch(engine::SceneObject& button, const std::function<void()>& tap);

  /// Returns the taps that did nothing for no good reason. Each is returned once.
  std::vector<std::string> Faults() { return std::exchange(faults_, {}); }
  /// Returns a line such as "taps on buttons: 980 clicked; 12 came while the page opened or closed". It is empty if
  /// there were none.
  std::string Summary() const;

 private:
  std::map<std::string, int> outcomes_;
  std::vector<std::string> faults_;
  const engine::SceneObject* atEnd_ = nullptr;  ///< the button at the pressed spot when the finger was lifted
};

}  // namespace game
