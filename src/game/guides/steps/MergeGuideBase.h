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

  /// Finds the targets. Returns whether there is anything to show now.
  virtual bool GuideShouldShow() = 0;
  /// The hole is opened around all of them, and taps pass through the first. Empty for a text without a hole.
  const Targets& GuideTargets() const { return targets_; }
  /// Returns by how much the hand's tap is off the middle of the hole.
  virtual engine::Vec2 GetClickOffset() const { return {}; }
  /// Returns whether any touch ends the step. That is so if there is nothing to tap.
  virtual bool EndsWithAnyTouch() const { return step_.isClickAnySkip || targets_.empty(); }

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
std::unique_ptr<MergeGuideBase> MakeStorageGuide(const GuideStep& step, GuideStage& stage);
std::unique_ptr<MergeGuideBase> MakeOfferGuide(const GuideStep& step, GuideStage& stage);
std::unique_ptr<MergeGuideBase> MakeMergeItemCDGuide(const GuideStep& step, GuideStage& stage);
std::unique_ptr<MergeGuideBase> MakeReadingGuide(const GuideStep& step, GuideStage& stage);
std::unique_ptr<MergeGuideBase> MakeEventGuide(const GuideStep& step, GuideStage& stage);

}  // namespace game
