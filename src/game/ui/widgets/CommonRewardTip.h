#pragma once

#include <string_view>

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/player/rewards/RewardDialogItemData.h"

namespace game {

/// A bubble that points at something and shows what is in it, as text or pictures. It disappears at the next tap, but
/// not at the second one of a double tap; after a few seconds; or together with what it points at. Only one is shown at
/// a time.
class CommonRewardTip : public engine::Component {
  PARTS((engine::SceneObject, bubble_), (engine::SceneObject, tail_), (engine::Label, text_),
        (engine::SceneObject, rewards_), (engine::SceneObject, item_))

 public:
  enum class Stays { Seconds, UntilTap };
  static void Show(const engine::SceneObject& at, std::string_view text, const RewardList& rewards = {},
                   Stays stays = Stays::Seconds);
  static bool IsShown();
  /// Removes the bubble at once, if there is one.
  static void ForceHide();

  void OnFrame(float seconds) override;

 private:
  void Fill(std::string_view text, const RewardList& rewards);
  void PointAt(const engine::SceneObject& at);

  engine::Ref<const engine::SceneObject> target_;
  Stays stays_ = Stays::Seconds;
  float age_ = 0;
};

}  // namespace game
