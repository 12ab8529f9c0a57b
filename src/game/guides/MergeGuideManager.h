#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/core/services/EventManager.h"
#include "game/guides/steps/MergeGuideBase.h"

namespace game {

/// Guides a new player through the counter, step by step. The guides are written in content/guides; guides/steps
/// defines what each step does.
class MergeGuideManager : public engine::Component {
 public:
  /// Returns nullptr unless the player is at the counter.
  static MergeGuideManager* Instance() { return instance_.Get(); }
  /// Whether any guide is shown, here or at home. Pop-ups that open on their own wait for it.
  static bool IsInGuide();
  /// Returns the key of the current step, or "" if there is none.
  static std::string GetCurGuideName();

  void Begin(MergeUI& board, MergeBottomUI& bar);

  /// Returns nullptr if no step is shown.
  const MergeGuideBase* CurrentGuide() const { return current_; }
  /// Shows the next step if one is due and none is shown already. While the player is busy, it tries again soon.
  bool NextGuide();
  /// Marks the whole current guide as finished.
  void SkipCurrentGuide();
  /// For testers: restarts all guides, or only the one with this name.
  static void ResetAllGuides(std::string_view name = "");

  // What the player has learned

  static bool CheckSplitItemGuideComplete();
  static bool CheckCoinMatchGuideComplete();
  static bool CheckBubbleGuideComplete();
  static bool CheckStorageGuideComplete();
  static bool CheckEnergyChestGuide();
  static void FinishedBubbleGuide();
  static void FinishedEnergyChestGuide();

  void OnEnabled() override;
  void OnDisabled() override;
  void OnFrame(float seconds) override;

 private:
  struct Chain {
    std::string name;
    std::vector<std::unique_ptr<MergeGuideBase>> steps;
  };

  void MakeSteps();
  /// Calls NextGuide() in the next step, because whoever asks may be in the middle of a change.
  void ScheduleNextGuide() { TryAgain(0); }
  void TryAgain(double seconds);
  void OnChosen(Board::Cell*) { ScheduleNextGuide(); }
  void OnBoardIsFull();
  void OnFormOpened(engine::Args&) { ScheduleNextGuide(); }
  void OnFormClosed(engine::Args& args);

  /// Shows the step after the last one, if it can be shown now.
  bool ContinueGuide();
  bool BeginAnotherGuide();
  bool TryShow(MergeGuideBase& step);
  void Show(MergeGuideBase& step);
  void Finish();
  /// Hides the step, which may be shown again later.
  void HideCurrentGuide();

  inline static engine::Ref<MergeGuideManager> instance_;

  std::unique_ptr<GuideStage> stage_;
  std::vector<Chain> chains_;
  MergeGuideBase *current_ = nullptr, *last_ = nullptr;
  bool isScheduled_ = false;
};

}  // namespace game
