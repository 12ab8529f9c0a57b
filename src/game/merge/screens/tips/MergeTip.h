#pragma once

#include <string_view>

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// Words that rise from a cell and fade.
class MergeItemTip : public engine::Component {
 public:
  void ShowMessage(engine::Vec2 place, std::string_view text, float delay);
};

/// What the board says in a few words. Places are those in the board; fingers go through.
class MergeTip : public engine::Component {
  PARTS((engine::SceneObject, Tip), (engine::Label, TipText), (engine::Several<MergeItemTip>, MergeItemTips))

 public:
  /// Springs up there and takes the place of the last one. Long texts stay longer; the next touch ends them.
  void ShowMessage(engine::Vec2 place, std::string_view text);
  /// Greets a thing that lands there after the delay; several can be under way.
  void ShowItemMessage(engine::Vec2 place, std::string_view text, float delay);
  /// What all of it was about is no longer true.
  void Hush();

  void OnFrame(float seconds) override;

 private:
  void Shrink();
  void FitToText();

  size_t lastShownItemTip_ = 0;
  bool isNew_ = false;
};

}  // namespace game
