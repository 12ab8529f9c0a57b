#include "engine/base/run/Clock.h"
#include "game/guides/steps/MergeGuideBase.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

// Steps that only explain something about an open dialog. Any tap ends them, and so does a time limit.
namespace game {
namespace {

struct ReadingLesson {
  std::string_view name;
  int form;
  double seconds;
  std::string_view part = "";  // part of the dialog that the text is about
};
constexpr ReadingLesson kReadingLessons[] = {
    {"MergeBoxThirdClickGuide", UIFormType::CollectionInfoDialog, 5, "Gives"},
    {"BuyFromInfoPage_S2", UIFormType::CollectionInfoDialog, 8},
    {"DoubleEnergyGuide_S2", UIFormType::DoubleEnergyDialog, 4},
};

class ReadingGuide : public MergeGuideBase {
 public:
  ReadingGuide(const GuideStep& step, GuideStage& stage, const ReadingLesson& lesson)
      : MergeGuideBase(step, stage), lesson_(lesson) {}

  bool GuideShouldShow() override {
    const auto* dialog = UIExtension::GetUIForm<BaseDialog>(lesson_.form);
    if (!dialog || !dialog->Opened()) return false;
    if (!lesson_.part.empty()) targets_ = {dialog->Object().FindDeep(lesson_.part)};
    return true;
  }
  bool IsTextOnly() const override { return true; }
  void PrepareGuideTargets() override { end_ = engine::Clock::Instance().RealTime() + lesson_.seconds; }
  bool CheckGuideFinished() override { return engine::Clock::Instance().RealTime() >= end_; }

 private:
  const ReadingLesson& lesson_;
  double end_ = 0;
};

}  // namespace

std::unique_ptr<MergeGuideBase> MakeReadingGuide(const GuideStep& step, GuideStage& stage) {
  for (const ReadingLesson& lesson : kReadingLessons) {
    if (lesson.name == step.step) return std::make_unique<ReadingGuide>(step, stage, lesson);
  }
  return nullptr;
}

}  // namespace game
