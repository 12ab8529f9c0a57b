#pragma once

#include <string>

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/player/rewards/Reward.h"

namespace game {

/// One reward of a pack. A tap on a board item opens a page about it.
class MergePurchaseItem : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, Num), (engine::Optional<engine::Button>, Info))

 public:
  void OnCreated() override;
  /// With `large`, money is shown by a picture that fits its amount. `page` tells analytics where the player looked up
  /// an item.
  void SetData(const Reward& reward, bool large, TLog::ItemInfoSource page = TLog::ItemInfoSource::MergePurchaseItem);

 private:
  void OpenInfo();

  std::string key_;
  TLog::ItemInfoSource page_{};
};

}  // namespace game
