#pragma once

#include <memory>
#include <string>
#include <utility>

#include "game/guides/GuideStep.h"
#include "game/merge/screens/bar/MergeBottomUI.h"
#include "game/ui/widgets/UIHollowOutImage.h"

namespace game {

/// What the steps can point at and listen to.
struct GuideStage {
  engine::SceneObject& counter;
  MergeUI& board;
  MergeBottomUI& bar;
  bool boardWasFull = false;  ///< a box found no free cell, and no lesson has shown yet what to do then
};

/// A step of a guide: what it points at, and what the player should do there.
class MergeGuideBase : public engine::Referable {
 public:
  using Targets = UIHollowOutImage::Targets;

  MergeGuideBase(GuideStep step, GuideStage& stage) : step_(std::move(step)), stage_(stage) {}

  const GuideStep& Step() const { return step_; }
  const std::string& GuideKey() const { return step_.key; }

  /// The player has already done this alone, or the occasion is over, so the step is never shown again.
  virtual bool IsObsolete() const { return false; }
  /// Finds the targets. Returns whether there is anything to show now.
  virtual bool GuideShouldShow() = 0;
  /// The first target is tapped, or dragged onto the second. Empty for a text that is only read.
  const Targets& GuideTargets() const { return targets_; }
  /// The step is only a text: its targets can't be touched, and any tap ends it.
  virtual bool IsTextOnly() const { return false; }
  /// The second target can also be dragged onto the first.
  virtual bool GoesEitherWay() const { return false; }

  /// Prepares the screen when the step is shown.
  virtual void PrepareGuideTargets() {}
  virtual bool CheckGuideFinished() = 0;
  /// Called when the step is hidden, whether it was done or not.
  virtual void EndGuide() {}

 protected:
  GuideStep step_;
  GuideStage& stage_;
  Targets targets_;
};

/// Returns whether the item is a box that cools down in the usual way, which the magic hat and the infinite energy
/// chest don't.
bool HasUsualCooldown(const MergeItemStatusModel& item);

/// Creates a step by its name in content/guides. Logs an unknown name and returns nullptr.
std::unique_ptr<MergeGuideBase> MakeGuideStep(const GuideStep& step, GuideStage& stage);

// Each creates the steps of its own table, and returns nullptr for any other name

std::unique_ptr<MergeGuideBase> MakeItemGuide(const GuideStep& step, GuideStage& stage);
std::unique_ptr<MergeGuideBase> MakePairGuide(const GuideStep& step, GuideStage& stage);
std::unique_ptr<MergeGuideBase> MakeButtonGuide(const GuideStep& step, GuideStage& stage);
std::unique_ptr<MergeGuideBase> MakeFreeGuide(const GuideStep& step, GuideStage& stage);
std::unique_ptr<MergeGuideBase> MakeReadingGuide(const GuideStep& step, GuideStage& stage);

}  // namespace game
