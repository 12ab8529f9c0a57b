#pragma once

// Nothing in the game uses this yet.

#include <deque>
#include <functional>

namespace game {

/// Spreads work over several frames. Each action has a weight, and a frame runs as many as its budget allows, in the
/// order in which they were added.
class FrameActionHelper {
 public:
  explicit FrameActionHelper(int weightPerFrame) : weightPerFrame_(weightPerFrame) {}

  void AddAction(int weight, std::function<void()> action) { actions_.push_back({weight, std::move(action)}); }
  int ActionCount() const { return static_cast<int>(actions_.size()); }

  /// Call this in each frame.
  void OnUpdate() {
    int sum = 0;
    while (!actions_.empty() && sum + actions_.front().weight <= weightPerFrame_) {
      const Weighted next = std::move(actions_.front());
      actions_.pop_front();
      sum += next.weight;
      if (next.action) next.action();
    }
  }

 private:
  struct Weighted {
    int weight;
    std::function<void()> action;
  };

  int weightPerFrame_;
  std::deque<Weighted> actions_;
};

}  // namespace game
