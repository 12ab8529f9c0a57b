#include "game/guides/steps/ReadingGuide.h"

#include "engine/base/run/Clock.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

constexpr ReadingLesson kReadingLessons[] = {
    {"MergeBoxThirdClickGuide", UIFormType::CollectionInfoDialog, 5},
    {"DoubleEnergyGuide_S2", UIFormType::DoubleEnergyDialog, 4},
};

}  // namespace

bool ReadingGuide::GuideShouldShow() {
  const auto* dialog = UIExtension::GetUIForm<BaseDialog>(lesson_.form);
  return dialog && dialog->Opened();
}

void ReadingGuide::PrepareGuideTargets() {
  end_ = engine::Clock::Instance().RealTime() + lesson_.seconds;
}

bool ReadingGuide::CheckGuideFinished() {
  return engine::Clock::Instance().RealTime() >= end_;
}

std::unique_ptr<MergeGuideBase> MakeReadingGuide(const GuideStep& step, GuideStage& stage) {
  for (const ReadingLesson& lesson : kReadingLessons) {
    if (lesson.name == step.step) return std::make_unique<ReadingGuide>(step, stage, lesson);
  }
  return nullptr;
}

}  // namespace game
