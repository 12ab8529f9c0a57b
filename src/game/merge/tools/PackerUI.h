#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/merge/board/Board.h"
#include "game/ui/widgets/MergeGuideFinger.h"
#include "game/ui/widgets/PriceButton.h"

namespace game {

class MergeUI;

/// The part of the bar below the board that describes a processor, with buttons for the item in it.
class PackerUI : public engine::Component {
  PARTS((engine::SceneObject, Empty), (engine::SceneObject, Ready), (engine::SceneObject, Processing),
        (engine::SceneObject, Finished), (engine::Image, ReadyImage1), (engine::Image, ReadyImage2),
        (engine::SceneObject, StartButton), (engine::Image, ProcessingImage), (engine::Image, Progress),
        (engine::Label, ProgressText), (PriceButton, SkipButton), (engine::Image, FinishedImage))
  CLICKS(ClickStart, ClickCancel, ClickDiamond, ClickInfoButton)

 public:
  void SetBoard(MergeUI& board) { board_ = &board; }
  /// Sets the finger that points at the start button the first time.
  void SetFinger(MergeGuideFinger& finger) { finger_ = &finger; }
  void UpdateState(Board::Cell& cell);

  void OnFrame(float seconds) override;
  void OnDisabled() override;

 private:
  MergeItemStatusModel& Processor() const { return *cell_->itemStatus; }
  void ClickStart();
  void ClickCancel();
  void ClickDiamond();
  void ClickInfoButton();
  void ShowTimeLeft(int64_t seconds);
  void PointAtStart();

  engine::Ref<MergeUI> board_;
  engine::Ref<MergeGuideFinger> finger_;
  Board::Cell* cell_ = nullptr;
  int64_t shownLeft_ = 0;
};

}  // namespace game
