#pragma once

#include <functional>
#include <string>

#include "engine/ui/graphics/Label.h"
#include "game/ui/UGuiForm.h"

namespace game {

struct TaskFeedbackData {
  std::string text;
  std::function<void()> closeBlock = {};  ///< called when the player has closed it
  std::string SpriteName = {};            ///< the speaker's picture; by default that of the character being dressed
};

/// A character's comment on a finished task, in a speech bubble that rises from below. Escape closes it, and so does
/// any tap except the second of two quick taps, which was meant for the previous screen.
class TaskFeedback : public UGuiForm {
  PARTS((engine::SceneObject, Container), (engine::SceneObject, Icon), (engine::Label, Text),
        (engine::SceneObject, TapSign))

 public:
  /// Shows a comment, after any others that are still waiting.
  static void Open(TaskFeedbackData data);
  static engine::Value Sample();

  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void OnFrame(float seconds) override;

 private:
  /// Returns the picture of the character being dressed, or of the heroine if it is a room.
  static std::string Speaker();

  engine::Vec2 restPosition_;
  double openedAt_ = 0;
};

}  // namespace game
