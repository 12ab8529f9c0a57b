#pragma once

#include <string>

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/player/rewards/Reward.h"

namespace game {

/// One reward of a pack, or a box with all its board items. A tap on items opens a page about the first.
class MergePurchaseItem : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, Num), (engine::Optional<engine::Button>, Info))

 public:
  void OnCreated() override;
  /// Money has a picture that fits its amount. `page` tells analytics where the player looked up an item.
  void SetData(const Reward& reward, TLog::ItemInfoSource page = TLog::ItemInfoSource::MergePurchaseItem);
  /// The same for a pack that shows all its items as one box. `reward` has the first of them and their number.
  void SetBoxData(const Reward& reward, TLog::ItemInfoSource page);

 private:
  void OpenInfo();

  std::string key_;
  TLog::ItemInfoSource page_{};
};

}  // namespace game
