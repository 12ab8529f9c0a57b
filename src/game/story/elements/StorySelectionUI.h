#pragma once

#include <functional>
#include <memory>

#include "engine/anim/Tween.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/story/script/StoryTalk.h"

namespace game {

/// An answer that the player can choose. A paid one takes its gems and plays an effect before it counts.
class StorySelectionUI : public engine::Component {
  PARTS((engine::Label, Text), (engine::Optional<engine::Label>, CostTxt),
        (engine::Optional<engine::SceneObject>, EffectClick))

 public:
  /// All answers of a talk share `taken`, so that only the first press counts. `clickAction` also gets whether the
  /// answer was paid for.
  void SetSelection(const StorySelection& selection, std::shared_ptr<bool> taken,
                    std::function<void(const StorySelection&, bool)> clickAction);
  /// In test mode a paid answer takes no gems.
  void SetTestMode(bool testMode) { testMode_ = testMode; }
  void Show();
  void Hide();
  void Press();
  const StorySelection& Selection() const { return selection_; }

 private:
  bool Pay() const;
  void Burst();
  void Fade(float to);

  StorySelection selection_;
  std::shared_ptr<bool> taken_;
  bool testMode_ = false;
  std::function<void(const StorySelection&, bool)> clickAction_;
  engine::TweenHandle fading_;
};

}  // namespace game
