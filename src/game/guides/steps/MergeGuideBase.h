#pragma once

#include <memory>
#include <string>
#include <utility>

#include "game/guides/GuideStep.h"
#include "game/merge/screens/bar/MergeBottomUI.h"
#include "game/ui/widgets/UIHollowOutImage.h"

namespace game {

/// What the steps point at and listen to.
struct GuideStage {
  engine::SceneObject& counter;
  MergeUI& board;
  MergeBottomUI& bar;
  bool boardWasFull = false;  ///< a box found no cell, and nobody has shown yet what to do then
};

/// A step of a guide: what it points at, and what the player shall do there.
class MergeGuideBase : public engine::Referable {
 public:
  using Targets = UIHollowOutImage::Targets;

  MergeGuideBase(GuideStep step, GuideStage& stage) : step_(std::move(step)), stage_(stage) {}

  const GuideStep& Step() const { return step_; }
  const std::string& GuideKey() const { return step_.key; }

  /// The player has done it alone, or its moment has gone by: it need not be shown any more.
  virtual bool IsPast() const { return false; }
  /// Whether there is something to show now. Finds what it points at.
  virtual bool GuideShouldShow() = 0;
  /// The first one is to be touched, the second is where it is dragged. None for a word that is only read.
  const Targets& GuideTargets() const { return targets_; }
  /// Words about something: no finger gets through to it, and any tap ends them.
  virtual bool IsOnlyRead() const { return false; }
  /// The second can be dragged onto the first as well.
  virtual bool GoesEitherWay() const { return false; }

  /// It is shown from now on: makes the screen ready for it.
  virtual void PrepareGuideTargets() {}
  virtual bool CheckGuideFinished() = 0;
  /// It is shown no longer, done or not.
  virtual void EndGuide() {}

 protected:
  GuideStep step_;
  GuideStage& stage_;
  Targets targets_;
};

/// By the name that its step has in content/guides. One that does not exist is logged, and none.
std::unique_ptr<MergeGuideBase> MakeGuideStep(const GuideStep& step, GuideStage& stage);

// Each makes the steps of its own table, and none for a name that it does not know

std::unique_ptr<MergeGuideBase> MakeThingGuide(const GuideStep& step, GuideStage& stage);
std::unique_ptr<MergeGuideBase> MakePairGuide(const GuideStep& step, GuideStage& stage);
std::unique_ptr<MergeGuideBase> MakeButtonGuide(const GuideStep& step, GuideStage& stage);
std::unique_ptr<MergeGuideBase> MakeFreeGuide(const GuideStep& step, GuideStage& stage);
std::unique_ptr<MergeGuideBase> MakeReadingGuide(const GuideStep& step, GuideStage& stage);

}  // namespace game
