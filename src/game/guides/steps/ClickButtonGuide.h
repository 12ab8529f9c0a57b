#pragma once

#include <vector>

#include "engine/ui/controls/Button.h"
#include "game/guides/steps/MergeGuideBase.h"

namespace game {

/// A step that points at a button and ends when it is tapped.
class ClickButtonGuide : public MergeGuideBase {
 public:
  using MergeGuideBase::MergeGuideBase;

  bool GuideShouldShow() override;
  void PrepareGuideTargets() override;
  bool CheckGuideFinished() override { return clicked_; }
  void EndGuide() override;

 protected:
  /// Returns the button, or an object that contains it. Null if it can't be tapped now.
  virtual engine::SceneObject* GetTargetButton() const = 0;
  /// Returns the buttons of which any one will do: all in the target.
  virtual std::vector<engine::Button*> Buttons() const;

 private:
  void OnTargetButtonClicked() { clicked_ = true; }

  bool clicked_ = false;
};

}  // namespace game
