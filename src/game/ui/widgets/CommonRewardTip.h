#pragma once

#include <string_view>

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/player/rewards/RewardDialogItemData.h"

namespace game {

/// A bubble that points at something and says in a few words, or by pictures, what is in it. The next tap anywhere
/// takes it away, and some seconds do. There is one at a time.
class CommonRewardTip : public engine::Component {
  PARTS((engine::SceneObject, bubble_), (engine::SceneObject, tail_), (engine::Label, text_),
        (engine::SceneObject, rewards_), (engine::SceneObject, item_))

 public:
  enum class Stays { Seconds, UntilTap };
  static void Show(const engine::SceneObject& at, std::string_view text, const RewardList& rewards = {},
                   Stays stays = Stays::Seconds);
  /// Somebody may be reading it.
  static bool IsShown();
  /// At once; nothing where there is none.
  static void ForceHide();

  void OnFrame(float seconds) override;

 private:
  void Fill(std::string_view text, const RewardList& rewards);
  void PointAt(const engine::SceneObject& at);

  Stays stays_ = Stays::Seconds;
  float age_ = 0;
};

}  // namespace game
