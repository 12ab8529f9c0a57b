#pragma once

#include <string>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/player/rewards/Flight.h"

namespace game {

/// One reward in its golden slot: picture, count and name.
class RewardDialogItem : public engine::Component {
  PARTS((engine::Image, icon_), (engine::Label, num_), (engine::Label, name_))

 public:
  void Fresh(const RewardDialogItemData& data);
  void Fresh(const engine::Sprite* picture, const std::string& count, const std::string& name = "");
  /// One after the other, each at its own moment. What flies in from elsewhere does so instead.
  void ComeOut(float later);
  /// To where the player keeps such things.
  void PlayFlyAnima(const Flight& flight);

 private:
  RewardDialogItemData data_;
};

}  // namespace game
