#pragma once

#include <string>

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/player/rewards/RewardDialogItemData.h"

namespace game {

/// One thing of a pack. A tap on something for the board tells what it is.
class MergePurchaseItem : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, Num), (engine::Optional<engine::Button>, Info))

 public:
  void OnCreated() override;
  /// `large`: money lies there in its vessel. `page` is for the records: where the player asks what it is.
  void SetData(const RewardDialogItemData& reward, bool large,
               TLog::ItemInfoSource page = TLog::ItemInfoSource::MergePurchaseItem);

 private:
  void OpenInfo();

  std::string key_;
  TLog::ItemInfoSource page_{};
};

}  // namespace game
