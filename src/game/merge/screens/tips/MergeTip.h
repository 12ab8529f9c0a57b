#pragma once

#include <string_view>

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// Text that rises from a cell and fades.
class MergeItemTip : public engine::Component {
 public:
  void ShowMessage(engine::Vec2 place, std::string_view text, float delay);
};

/// Short messages over the board. Positions are relative to the board, and touches pass through.
class MergeTip : public engine::Component {
  PARTS((engine::SceneObject, Tip), (engine::Label, TipText), (engine::Several<MergeItemTip>, MergeItemTips))

 public:
  /// Shows a message there in place of the last one.
  void ShowMessage(engine::Vec2 place, std::string_view text);
  /// Shows a message about an item that lands there after the delay. Several can be visible at once.
  void ShowItemMessage(engine::Vec2 place, std::string_view text, float delay);
  /// Hides all messages.
  void HideMessages();

 private:
  void FitToText();

  size_t lastShownItemTip_ = 0;
};

}  // namespace game
