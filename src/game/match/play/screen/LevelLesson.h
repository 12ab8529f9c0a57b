#pragma once

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/match/play/rules/LevelBoard.h"

namespace game {

/// Explains each rule of the levels beside the board when the player first meets it. The text disappears once the
/// player has seen the rule at work.
class LevelLesson : public engine::Component {
  PARTS((engine::Label, LessonText))

 public:
  /// Returns the rule for something that the player has to find.
  static std::string RuleOf(Tile what);

  /// Explains the most important rule on this board that is new to the player, if there is one.
  void Begin(const LevelRecord& level);
  void Follow(const LevelEvent& event, const LevelRecord& level);
  /// Says where to tap with the chosen booster.
  void Aim(CandyBoosterType booster);
  /// Explains a booster that the player gets for free.
  void ExplainGift(CandyBoosterType booster);
  void End();
  bool IsShown() const { return shownRule_ != nullptr; }

  void OnFrame(float seconds) override;

 private:
  void Explain(const char* rule, const std::string& text);

  const char* shownRule_ = nullptr;
  bool isVisible_ = true;
};

}  // namespace game
