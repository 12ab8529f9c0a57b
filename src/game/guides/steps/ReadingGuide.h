#pragma once

#include <string_view>

#include "game/guides/steps/MergeGuideBase.h"

namespace game {

struct ReadingLesson {
  std::string_view name;
  int form;
  double seconds;
};

/// A step that only explains something about an open dialog. Any touch ends it, and so does a time limit.
class ReadingGuide : public MergeGuideBase {
 public:
  ReadingGuide(const GuideStep& step, GuideStage& stage, const ReadingLesson& lesson)
      : MergeGuideBase(step, stage), lesson_(lesson) {}

  bool GuideShouldShow() override;
  void PrepareGuideTargets() override;
  bool CheckGuideFinished() override;

 private:
  const ReadingLesson& lesson_;
  double end_ = 0;
};

}  // namespace game
