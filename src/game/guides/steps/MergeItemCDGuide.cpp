#include "game/guides/steps/MergeGuideBase.h"

// Steps that end the cooldown of the selected box, or free the item in the selected bubble, at no cost.
namespace game {
namespace {

struct FreeLesson {
  std::string_view name;
  bool (*isAbout)(const MergeItemStatusModel& item);
};

constexpr FreeLesson kFreeLessons[] = {
    {"BoxCDSkipGuide", HasUsualCooldown},
    {"BubbleCDGuide", [](const auto& item) { return item.itemBubble; }},
    {"MagicHatCDGuide", [](const auto& item) { return !item.itemBubble && item.itemType == MergeItemType::MagicHat; }},
};

class MergeItemCDGuide : public MergeGuideBase {
 public:
  MergeItemCDGuide(const GuideStep& step, GuideStage& stage, const FreeLesson& lesson)
      : MergeGuideBase(step, stage), lesson_(lesson) {}

  bool GuideShouldShow() override {
    const ItemRecord item = stage_.bar.GetCDItem();
    targets_ = {stage_.counter.FindInChildren("MessagePanel")};
    return item && lesson_.isAbout(*item);
  }

  void PrepareGuideTargets() override {
    freed_ = false;
    stage_.bar.Freed.Add(engine::On<&MergeItemCDGuide::OnFreed>(this));
    stage_.bar.StartCDGuide();
    targets_ = {stage_.counter.FindInChildren("FreeButton")};
  }
  // The time may also have run out on its own.
  bool CheckGuideFinished() override { return freed_ || !stage_.bar.GetCDItem(); }
  void EndGuide() override {
    stage_.bar.Freed.Remove(engine::On<&MergeItemCDGuide::OnFreed>(this));
    stage_.bar.EndCDGuide();
  }

 private:
  void OnFreed() { freed_ = true; }

  const FreeLesson& lesson_;
  bool freed_ = false;
};

}  // namespace

std::unique_ptr<MergeGuideBase> MakeMergeItemCDGuide(const GuideStep& step, GuideStage& stage) {
  for (const FreeLesson& lesson : kFreeLessons) {
    if (lesson.name == step.step) return std::make_unique<MergeItemCDGuide>(step, stage, lesson);
  }
  return nullptr;
}

}  // namespace game
