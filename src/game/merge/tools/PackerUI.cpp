#include "game/merge/tools/PackerUI.h"

#include "engine/base/text/Format.h"
#include "engine/store/Preferences.h"
#include "game/data/SoundExtension.h"
#include "game/merge/board/bar/Processing.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Processors.h"
#include "game/merge/screens/BoardSounds.h"
#include "game/merge/screens/MergeUI.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {
namespace {

using State = Processors::ProcessorState;

}  // namespace

void PackerUI::UpdateState(Board::Cell& cell) {
  cell_ = &cell;
  const State state = Processors::GetProcessorState(Processor());
  const struct {
    State state;
    engine::SceneObject* panel;
  } kPanels[] = {{State::empty, Empty.Get()},
                 {State::ready, Ready.Get()},
                 {State::processing, Processing.Get()},
                 {State::finished, Finished.Get()}};
  for (const auto& one : kPanels) {
    if (one.state == state && !one.panel->Active()) IgnoreSecondTap(*one.panel);
    one.panel->SetActive(one.state == state);
  }
  if (const DRMergeProcessor* recipe = Processors::FindRecipeByInput(Processor().processingItemId)) {
    ReadyImage1->SetSprite(GetItemUISprite(recipe->ConfigId));
    for (engine::Image* result : {ReadyImage2.Get(), ProcessingImage.Get(), FinishedImage.Get()}) {
      result->SetSprite(GetItemUISprite(recipe->ProcessedConfigId));
    }
  }
  ShowTimeLeft(Processors::ProcessingLeft(Processor()));
  if (state == State::ready) {
    PointAtStart();
  } else if (finger_) {
    finger_->FinishGuide(MergeFingerGuideType::ProcessorStart);
  }
}

void PackerUI::PointAtStart() {
  constexpr auto kWasShown = "processor_start_btn_guide_shown";
  engine::Preferences& preferences = engine::Preferences::Instance();
  if (!finger_ || preferences.GetInt(kWasShown) > 0) return;
  finger_->ShowGuide(MergeFingerGuideType::ProcessorStart, *StartButton);
  preferences.SetInt(kWasShown, 1);
}

void PackerUI::OnFrame(float) {
  if (shownLeft_ == 0 || !cell_) return;
  const int64_t left = Processors::ProcessingLeft(Processor());
  if (left == 0) return UpdateState(*cell_);
  if (left != shownLeft_) ShowTimeLeft(left);
}

void PackerUI::OnDisabled() {
  if (finger_) finger_->FinishGuide(MergeFingerGuideType::ProcessorStart);
}

void PackerUI::ShowTimeLeft(int64_t seconds) {
  shownLeft_ = seconds;
  const DRMergeProcessor* recipe = Processors::FindRecipeByInput(Processor().processingItemId);
  if (seconds == 0 || !recipe) return;
  ProgressText->SetText(engine::Format("{0:D2}:{1:D2}", seconds / 60 % 60, seconds % 60));  // without hours
  Progress->SetFill(1 - static_cast<float>(seconds) / static_cast<float>(recipe->ProcessTime));
  SkipButton->Show(engine::ToText(SkipPrice(Processor())));
}

// ---- what the buttons do

void PackerUI::ClickStart() {
  StartProcessing(board_->TheBoard(), Processor());
  if (MergeItem* view = board_->GetMergeItemInSlot(*cell_)) view->Press();
  SoundExtension::PlaySound(BoardSounds::Start);
}

void PackerUI::ClickCancel() {
  const TapResult result = CancelProcessing(board_->TheBoard(), *cell_);
  if (MergeItem* view = board_->GetMergeItemInSlot(*cell_)) board_->Answer(*view, result);
}

void PackerUI::ClickDiamond() {
  if (SkipProcessing(board_->TheBoard(), Processor())) SoundExtension::PlaySound(BoardSounds::Skip);
}

void PackerUI::ClickInfoButton() {
  UIExtension::OpenUIForm(UIFormType::ProcessorInfoDialog);
}

}  // namespace game
