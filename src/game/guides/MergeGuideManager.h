#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/core/services/EventManager.h"
#include "game/guides/steps/MergeGuideBase.h"

namespace game {

/// Leads a new player through the counter, step by step. The guides are written in content/guides; what a step does
/// stands in guides/steps.
class MergeGuideManager : public engine::Component {
 public:
  /// None away from the counter.
  static MergeGuideManager* Instance() { return instance_.Get(); }
  /// Somebody leads the player, here or at home: what comes up by itself waits.
  static bool IsInGuide();
  /// "" while nobody does it here.
  static std::string GetCurGuideName();

  void Begin(MergeUI& board, MergeBottomUI& bar);

  /// None while there is none.
  const MergeGuideBase* CurrentGuide() const { return current_; }
  /// Shows the step that is due, if there is one. While one is shown there is no other; nor while the player has
  /// something in hand, but soon after.
  bool NextGuide();
  /// The player knows all that, and what would have followed.
  void SkipCurrentGuide();
  /// For testers: everything from the beginning, or only the guide of that name.
  void ResetAllGuides(std::string_view name = "");

  void OnEnabled() override;
  void OnDisabled() override;
  void OnFrame(float seconds) override;

 private:
  struct Chain {
    std::string name;
    std::vector<std::unique_ptr<MergeGuideBase>> steps;
  };

  void ReadGuides();
  /// Things come to rest first.
  void AskSoon();
  void OnChosen(Board::Cell*) { AskSoon(); }
  void OnBoardIsFull();
  void OnFormOpened(engine::Args&) { AskSoon(); }
  void OnFormClosed(engine::Args& args);

  /// The step after the last one, if it can follow now.
  bool GoOn();
  bool BeginAnother();
  bool TryShow(MergeGuideBase& step);
  void Show(MergeGuideBase& step);
  void Finish();
  /// The step is over. What follows it may come at once, another guide only after some seconds.
  void LeaveAlone();
  /// It is shown no longer, and may come again.
  void TakeBack();

  inline static engine::Ref<MergeGuideManager> instance_;

  std::unique_ptr<GuideStage> stage_;
  std::vector<Chain> chains_;
  MergeGuideBase *current_ = nullptr, *last_ = nullptr;
  double ownTimeEnds_ = 0;
  bool asks_ = false;
};

}  // namespace game
