#pragma once

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/match/play/rules/LevelBoard.h"

namespace game {

/// Tells each rule of the levels when it is first met, beside the board, and goes once the player has seen it come
/// true.
class LevelLesson : public engine::Component {
  PARTS((engine::Label, LessonText))

 public:
  /// What to do with something that is to be found.
  static std::string RuleOf(Tile what);

  /// The first rule of what lies there that is new to the player, if there is one.
  void Begin(const LevelRecord& level);
  void Follow(const LevelEvent& event, const LevelRecord& level);
  /// Where to tap with a booster that was chosen.
  void Aim(CandyBoosterType booster);
  /// What it does, as the player gets one for nothing.
  void Present(CandyBoosterType booster);
  void End();
  bool IsTold() const { return told_ != nullptr; }

  void OnFrame(float seconds) override;

 private:
  void Tell(const char* rule, const std::string& text);

  const char* told_ = nullptr;
  bool isSeen_ = true;
};

}  // namespace game
