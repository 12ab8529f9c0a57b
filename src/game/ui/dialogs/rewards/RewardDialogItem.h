#pragma once

#include <functional>
#include <string>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/player/rewards/Flight.h"

namespace game {

/// A reward that the player already owns, and how the dialog shows it.
struct RewardDialogItemData : GrantedReward {
  const engine::Sprite* IconSprite = nullptr;  ///< replaces the usual icon
  engine::Vec3 IconInitVect3;                  ///< scale from which the icon shrinks to its usual one
  bool isShowNum = true;
};

/// One reward in its golden slot: picture, count and name.
class RewardDialogItem : public engine::Component {
  PARTS((engine::Image, icon_), (engine::Label, num_), (engine::Label, name_))

 public:
  void Fresh(const RewardDialogItemData& data);
  void Fresh(const engine::Sprite* picture, const std::string& count, const std::string& name = "");
  /// Pops up after `delay` seconds, so that rewards appear one by one. Icons that begin larger than usual don't pop up.
  void PopUp(float delay);
  /// Flies the reward to where the player keeps it. `landed` is called at the end, or at once if that can't be seen.
  void PlayFlyAnima(const Flight& flight, std::function<void()> landed);

 private:
  RewardType type_ = RewardType::Energy;
  bool beginsLarge_ = false;
};

}  // namespace game
