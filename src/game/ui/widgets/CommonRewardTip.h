#pragma once

#include <limits>
#include <string_view>

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/player/rewards/Reward.h"

namespace game {

/// A bubble that points at something and shows what is in it, as text or pictures. It disappears after some seconds, or
/// together with what it points at.
class CommonRewardTip : public engine::Component {
  PARTS((engine::SceneObject, bubble_), (engine::SceneObject, tail_), (engine::Label, text_),
        (engine::SceneObject, rewards_), (engine::SceneObject, item_))

 public:
  static constexpr float kSeconds = 4, kUntilTap = std::numeric_limits<float>::infinity();
  /// Whether larger amounts of money have richer pictures.
  enum class Money { Plain, ByAmount };
  /// Shows a bubble in place of all others. It also disappears at the next tap, but not at the second one of a double
  /// tap.
  static void Show(const engine::SceneObject& at, std::string_view text, const RewardList& rewards = {},
                   float seconds = kSeconds, Money money = Money::Plain);
  /// Shows a bubble beside the others. It ignores taps.
  static CommonRewardTip& Add(const engine::SceneObject& at, std::string_view text, const RewardList& rewards,
                              float seconds, Money money = Money::Plain);
  static bool IsShown();
  /// Removes all bubbles at once.
  static void ForceHide();

  void OnFrame(float seconds) override;

 private:
  void Fill(std::string_view text, const RewardList& rewards, Money money);
  void PointAt(const engine::SceneObject& at);
  engine::Routine Stay(float seconds);

  engine::Ref<const engine::SceneObject> target_;
  bool endsAtTap_ = false;
  float age_ = 0;
};

}  // namespace game
